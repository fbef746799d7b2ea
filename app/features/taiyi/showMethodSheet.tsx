import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { ChosenMethod } from "./methods.ts";
import styles from "./showMethodSheet.module.css";
import { TaiyiMethodFields } from "./TaiyiMethodFields.tsx";

/** Asks by which method a chart is looked at; yields nothing when it stays as it is. */
export const showMethodSheet = (method: ChosenMethod) =>
  locator.get(Navigator).show<ChosenMethod>(<MethodSheet initial={method} />, { kind: "sheet" });

const MethodSheet = observer(function MethodSheet({ initial }: { initial: ChosenMethod }) {
  const page = usePage();
  const [method, setMethod] = useState(initial);
  return (
    <SheetFrame title={t("排盘方法")} onConfirm={() => page.close(method)}>
      <div className={styles.body}>
        <TaiyiMethodFields method={method} onChanged={(changes) => setMethod({ ...method, ...changes })} />
      </div>
    </SheetFrame>
  );
});
