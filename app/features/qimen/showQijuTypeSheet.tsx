import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { usePage } from "#app/core/usePage.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { QijuChoice } from "#engines/qimen/index.ts";
import { CodeRadio } from "./CodeRadio.tsx";
import { CustomJuPicker } from "./CustomJuPicker.tsx";
import { customQiju, paipanOptions, qijuOptions } from "./qijuOptions.ts";
import styles from "./showQijuTypeSheet.module.css";

/** Asks how a chart is to be raised; yields nothing when it stays as it is. */
export const showQijuTypeSheet = (choice: QijuChoice) =>
  locator.get(Navigator).show<QijuChoice>(<QijuTypeSheet choice={choice} />, { kind: "sheet" });

const FIRST_JU = 11;

const QijuTypeSheet = observer(function QijuTypeSheet({ choice }: { choice: QijuChoice }) {
  const page = usePage();
  const [qijuType, setQijuType] = useState(choice.qijuType);
  const [paipanMethod, setPaipanMethod] = useState(choice.paipanMethod);
  // Stays chosen while another method is looked at.
  const [juShuCode, setJuShuCode] = useState(choice.juShuCode ?? FIRST_JU);
  return (
    <SheetFrame
      title={t("修改排盘起局方式")}
      onConfirm={() => page.close({ qijuType, paipanMethod, ...(qijuType === 0 && { juShuCode }) })}
    >
      <div className={styles.body}>
        <h3>{t("起局方式")}</h3>
        <CodeRadio value={qijuType} options={[...qijuOptions, customQiju]} onChanged={setQijuType} />
        {qijuType === 0 && <CustomJuPicker value={juShuCode} onChanged={setJuShuCode} />}
        <hr />
        <h3>{t("排盘方式")}</h3>
        <CodeRadio value={paipanMethod} options={paipanOptions} onChanged={setPaipanMethod} />
      </div>
    </SheetFrame>
  );
});
