import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { QijuChoice } from "#engines/qimen/index.ts";
import { CustomJuPicker } from "./CustomJuPicker.tsx";
import { QijuFields } from "./QijuFields.tsx";
import { customQiju, FIRST_JU, qijuOptions } from "./qijuOptions.ts";
import styles from "./showQijuTypeSheet.module.css";

/** Asks how a chart is to be raised; yields nothing when it stays as it is. */
export const showQijuTypeSheet = (choice: QijuChoice) =>
  locator.get(Navigator).show<QijuChoice>(<QijuTypeSheet choice={choice} />, { kind: "sheet" });

const QijuTypeSheet = observer(function QijuTypeSheet({ choice: initial }: { choice: QijuChoice }) {
  const page = usePage();
  const [choice, setChoice] = useState<QijuChoice>({ ...initial, juShuCode: initial.juShuCode ?? FIRST_JU });
  const change = (changes: Partial<QijuChoice>) => setChoice({ ...choice, ...changes });
  return (
    <SheetFrame title={t("修改排盘起局方式")} onConfirm={() => page.close(choice)}>
      <div className={styles.body}>
        <QijuFields options={[...qijuOptions, customQiju]} choice={choice} onChanged={change}>
          {choice.qijuType === 0 && (
            <CustomJuPicker value={choice.juShuCode} onChanged={(juShuCode) => change({ juShuCode })} />
          )}
        </QijuFields>
      </div>
    </SheetFrame>
  );
});
