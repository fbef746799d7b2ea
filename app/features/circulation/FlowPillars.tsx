/*
 * Lays out all columns of a flow in one CSS grid and, when the switch is on, the arrows between
 * the pillars of the birth. Pillars and arrows place themselves in that grid by explicit row and
 * column, so both rely on the row numbers in rows and on the same count of columns before the
 * birth.
 */
import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor, UNKNOWN_GREY } from "#app/core/theme/elementColors.ts";
import type { CirculationTabPageState } from "./CirculationTabPageState.ts";
import type { Flow } from "./Flow.ts";
import { FlowArrow, rows } from "./FlowArrow.tsx";
import styles from "./FlowPillars.module.css";

/** The pillars side by side, and between those of the birth how their elements act on each other. */
export const FlowPillars = observer(function FlowPillars({ tab, flow }: { tab: CirculationTabPageState; flow: Flow }) {
  const { columns, arrows } = flow;
  // The birth takes the last four columns. Six columns leave 2 for the year and its luck, four
  // leave 0, and the arrows are shifted by that number.
  const before = columns.length - 4;
  const birth = columns.slice(before);
  // Stems stand at 0 to 3 and branches at 4 to 7, as the indexList of an arrow counts them: 5 is
  // the branch of the month.
  const characters = [...birth.map(([stem = ""]) => stem), ...birth.map(([, branch = ""]) => branch)];
  return (
    <div
      className={styles.block}
      data-key="pillars"
      data-arrows={tab.hasArrows}
      style={{ "--columns": columns.length } as CSSProperties}
    >
      {columns.map((pillar, place) => (
        <Pillar
          // biome-ignore lint/suspicious/noArrayIndexKey: pillars may be equal
          key={place}
          pillar={pillar}
          column={place + 1}
          name={tab.names[place] ?? ""}
          isUnknown={place === columns.length - 1 && tab.record.hourUnknown === 1}
        />
      ))}
      {tab.hasArrows &&
        arrows.map((arrow) => (
          <FlowArrow key={arrow.indexList.join()} arrow={arrow} characters={characters} before={before} />
        ))}
    </div>
  );
});

interface PillarProps {
  pillar: readonly string[];
  column: number;
  name: string;
  /**
   * Greys the stem and branch of the last column, the hour, while the record has hourUnknown 1.
   */
  isUnknown: boolean;
}

const Pillar = observer(function Pillar({ pillar, column, name, isUnknown }: PillarProps) {
  const [stem = "", branch = ""] = pillar;
  // The name passes no character and so gets the grey as well, as does a missing stem or branch.
  const at = (gridRow: number, character = "") => ({
    gridRow,
    gridColumn: column,
    color: isUnknown || !character ? UNKNOWN_GREY : getGanZhiColor(character),
  });
  return (
    <>
      <span className={styles.name} style={at(rows.names)}>
        {t(name)}
      </span>
      <b style={at(rows.stems, stem)}>{stem || "—"}</b>
      <b style={at(rows.branches, branch)}>{branch || "—"}</b>
    </>
  );
});
