import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { STRENGTHS } from "#engines/bazi/index.ts";
import { EditorFrame } from "./EditorFrame.tsx";

interface QiangRuoPopupProps {
  /** The strength in force, and what the rules say. */
  value: string;
  defaultValue: string;
}

/** Asks how strong the day stem is; yields nothing when it is cancelled. */
export const showQiangRuoPopup = (choice: QiangRuoPopupProps) =>
  locator.get(Navigator).show<string>(<QiangRuoPopup {...choice} />, { kind: "sheet" });

const QiangRuoPopup = observer(function QiangRuoPopup({ value, defaultValue }: QiangRuoPopupProps) {
  const page = usePage();
  const [chosen, choose] = useState(value);
  return (
    <EditorFrame title={t("强弱")} onConfirm={() => page.close(chosen)} onRestore={() => choose(defaultValue)}>
      <Chips options={STRENGTHS} value={chosen} onSelect={choose} columns={4} height={52} />
    </EditorFrame>
  );
});
