/*
 * Lays out two lists of labelled cells from a day's snapshot, the directions first and the other
 * facts below. The rows of facts are flattened into one list, so their grouping does not reach the
 * markup. Labels serve as keys and must differ within each list.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { DiscoverAlmanacCell, DiscoverDetailSnapshot } from "#engines/days/index.ts";
import styles from "./AlmanacTable.module.css";

/** Where the helpful gods stand, and the almanac's other facts of the day. */
export const AlmanacTable = observer(function AlmanacTable({ snapshot }: { snapshot: DiscoverDetailSnapshot }) {
  return (
    <section className={styles.card}>
      <dl className={styles.directions}>
        {snapshot.directionCells.map((cell) => (
          <AlmanacCell key={cell.label} {...cell} />
        ))}
      </dl>
      <dl className={styles.facts}>
        {snapshot.almanacRows.flat().map((cell) => (
          <AlmanacCell key={cell.label} {...cell} />
        ))}
      </dl>
    </section>
  );
});

/**
 * Each line is translated word by word, split at its spaces and joined again; a cell without lines
 * shows "--".
 */
const AlmanacCell = observer(({ label, lines }: DiscoverAlmanacCell) => (
  <div className={styles.cell}>
    <dt>{t(label)}</dt>
    <dd>
      {lines.map((line) => (
        <span key={line}>{line.split(" ").map(tWords).join(" ")}</span>
      ))}
      {lines.length === 0 && "--"}
    </dd>
  </div>
));
