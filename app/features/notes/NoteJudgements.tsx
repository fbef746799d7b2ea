import { observer } from "mobx-react-lite";
import { useContext } from "react";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { editPattern, editRoles, editStrength } from "#app/charts/fourPillars/judgements/editJudgements.ts";
import { XiJiTiles } from "#app/charts/fourPillars/judgements/XiJiTiles.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { NoteFormData } from "#contract/notes.ts";
import styles from "./NoteJudgements.module.css";
import { NoteRow } from "./NoteRow.tsx";

interface NoteJudgementsProps {
  record: ShownRecord;
  judged: NoteFormData;
}

/** 强弱, 喜忌 and 格局, as they are in force. */
export const NoteJudgements = observer(function NoteJudgements({ record, judged }: NoteJudgementsProps) {
  const isInPicture = useContext(InPicture);
  const { qiangRuo = "", geJu = "", xiJiList } = judged;
  return (
    <>
      <NoteRow label={text("强弱")} value={t(qiangRuo)} onTap={() => editStrength(record, judged)} />
      <div className={styles.roles}>
        <NoteRow
          label={text("喜忌")}
          value={isInPicture ? undefined : t("编辑")}
          onTap={() => editRoles(record, judged)}
        />
        {xiJiList && <XiJiTiles items={xiJiList} />}
      </div>
      <NoteRow label={text("格局")} value={t(geJu)} onTap={() => editPattern(record, judged)} />
    </>
  );
});
