import { observer } from "mobx-react-lite";
import styles from "./NoteForm.module.css";
import { NoteJudgements } from "./NoteJudgements.tsx";
import { NotePillars } from "./NotePillars.tsx";
import { NoteRow } from "./NoteRow.tsx";
import type { NoteTabPageState } from "./NoteTabPageState.ts";
import { noteFields } from "./noteFields.ts";

/** The notes as they are sent to others: all of them, and no events. */
export const NotePicture = observer(function NotePicture({ tab }: { tab: NoteTabPageState }) {
  const { board, form, record } = tab;
  if (!board.chart || !form.chart) return null;
  return (
    <>
      <NotePillars {...board.chart} />
      <section className={styles.card}>
        <NoteJudgements record={record} judged={form.chart} />
        {noteFields.map(({ key, ...field }) => (
          <NoteRow key={key} {...field} value={tab.noteIn(key)} />
        ))}
      </section>
    </>
  );
});
