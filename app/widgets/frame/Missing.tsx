import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { Failure } from "../Failure.tsx";

/** No second try would find what the page was opened for, so the only way leads back. */
export const Missing = observer(function Missing() {
  const page = usePage();
  const reason = page.missing || t("链接不完整或有误，没有可显示的内容");
  return <Failure message={reason} action={t("返回")} name="back" onTap={() => page.close()} />;
});
