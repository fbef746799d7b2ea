/*
 * Draws one relation as a list item: a circle with a character at either end and the name of the
 * relation. The position goes to the stylesheet in custom properties, and the circles sit in the
 * grid columns of their pillars.
 */
import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import type { CirculationRelation } from "#contract/circulation.ts";
import styles from "./FlowRow.module.css";

interface FlowRowProps {
  relation: CirculationRelation;
  /** The stems or the branches of all columns, and what the columns are called. */
  characters: readonly string[];
  names: readonly string[];
}

/** Two columns that are related: their characters, joined by a line that says how. */
export const FlowRow = observer(function FlowRow({ relation, characters, names }: FlowRowProps) {
  const { relation: name, indexList } = relation;
  // The two indexes may come in either order: [3, 0] and [0, 3] both give first 0 and last 3, so
  // the left end comes first in everything below.
  const [first, last] = [Math.min(...indexList), Math.max(...indexList)];
  const ends = [first, last].map((place) => ({ place, character: characters[place] ?? "", name: names[place] ?? "" }));
  const [from, to] = ends.map(({ character }) => getGanZhiColor(character));
  // For [0, 3] among four columns this gives --columns 4, --first 0 and --last 3. These count from
  // 0, while gridColumn counts from 1 and therefore gets place + 1.
  const look = { "--columns": characters.length, "--first": first, "--last": last, "--from": from, "--to": to };
  const words = [...ends.map(({ name, character }) => t(name) + character), tWords(name)].join(" ");
  return (
    <li className={styles.row} style={look as CSSProperties} aria-label={words}>
      {ends.map(({ place, character }) => (
        <span key={place} className={styles.circle} style={{ gridColumn: place + 1, color: getGanZhiColor(character) }}>
          {character}
        </span>
      ))}
      <span className={styles.name}>{tWords(name)}</span>
    </li>
  );
});
