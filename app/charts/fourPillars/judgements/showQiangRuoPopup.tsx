import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { STRENGTHS } from "#engines/bazi/index.ts";
import { EditorFrame } from "./EditorFrame.tsx";

interface QiangRuoPopupProps {
  /** The strength in force, and what the rules say. */
  value: string;
  defaultValue: string;
  /** Yields whether the choice is kept. Until then it stays in sight. */
  save: (chosen: string) => Promise<boolean>;
}

/** Asks how strong the day stem is. */
export const showQiangRuoPopup = (choice: QiangRuoPopupProps) =>
  locator.get(Navigator).show(<QiangRuoPopup {...choice} />, { kind: "sheet" });

const QiangRuoPopup = observer(function QiangRuoPopup({ value, defaultValue, save }: QiangRuoPopupProps) {
  const [chosen, choose] = useState(value);
  return (
    <EditorFrame
      title={t("强弱")}
      onConfirm={async () => !chosen || save(chosen)}
      onRestore={() => choose(defaultValue)}
    >
      <Chips options={STRENGTHS} value={chosen} onSelect={choose} columns={4} height={52} />
    </EditorFrame>
  );
});
