import { DraftRow } from "#app/charts/detail/DraftRow.tsx";
import type { ShownMoment } from "./ShownMoment.ts";
import styles from "./TaiyiTexts.module.css";

/** What the owner of a moment writes beside its chart. */
export const TaiyiTexts = ({ moment: { matter, note } }: { moment: ShownMoment }) => (
  <section className={styles.texts} data-key="taiyiSupplementCard">
    <DraftRow kind="matter" draft={matter} />
    <hr />
    <DraftRow kind="note" draft={note} />
  </section>
);
