import { observer } from "mobx-react-lite";
import type { Draft } from "#app/core/Draft.ts";
import { text } from "#app/core/i18n/t.ts";
import { showSelectPickerDialog } from "#app/widgets/dialogs/showSelectPickerDialog.tsx";
import { Unsaved } from "#app/widgets/drafts/Unsaved.tsx";
import { DetailSupplementRow } from "./DetailSupplementRow.tsx";
import styles from "./DraftRow.module.css";

/** What a member writes beside a chart: the matter, or a note. */
const labels = { matter: text("事项"), note: text("笔记") };

/** A row with such a text. It is saved when it is confirmed, or as soon as it can be. */
export const DraftRow = observer(function DraftRow({ kind, draft }: { kind: keyof typeof labels; draft: Draft }) {
  const write = async () => {
    const before = draft.text;
    const written = await showSelectPickerDialog(before, kind);
    if (written !== undefined) await draft.confirm(written, before);
  };
  return (
    <div className={styles.row}>
      <DetailSupplementRow label={labels[kind]} value={draft.text} onTap={write} />
      <Unsaved draft={draft} />
    </div>
  );
});
