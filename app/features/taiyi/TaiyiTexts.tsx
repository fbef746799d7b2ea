import { observer } from "mobx-react-lite";
import { DetailSupplementRow } from "#app/charts/detail/DetailSupplementRow.tsx";
import type { Draft } from "#app/core/Draft.ts";
import { text } from "#app/core/i18n/t.ts";
import { showSelectPickerDialog } from "#app/widgets/dialogs/showSelectPickerDialog.tsx";
import { Unsaved } from "#app/widgets/drafts/Unsaved.tsx";
import type { ShownMoment } from "./ShownMoment.ts";
import styles from "./TaiyiTexts.module.css";

/** What the owner of a moment writes beside its chart. */
export const TaiyiTexts = observer(function TaiyiTexts({ moment: { matter, note } }: { moment: ShownMoment }) {
  return (
    <section className={styles.texts} data-key="taiyiSupplementCard">
      <DetailSupplementRow label={text("事项")} value={matter.text} onTap={() => askFor(matter, "taiyiMatter")} />
      <Unsaved draft={matter} />
      <hr />
      <DetailSupplementRow label={text("笔记")} value={note.text} onTap={() => askFor(note, "taiyiNote")} />
      <Unsaved draft={note} />
    </section>
  );
});

async function askFor(draft: Draft, field: "taiyiMatter" | "taiyiNote") {
  const written = await showSelectPickerDialog(draft.text, field);
  if (written === undefined) return;
  draft.write(written);
  await draft.save();
}
