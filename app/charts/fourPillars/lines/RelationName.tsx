import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import styles from "./RelationName.module.css";

interface RelationNameProps {
  relation: string;
  /** Where its middle lies in what is around it. */
  place: { top?: number; left: string };
}

/** What a relation is called, a circle for each character, in the colour of the element that it ends with. */
export const RelationName = observer(function RelationName({ relation, place }: RelationNameProps) {
  const element = /[金木水火土]$/.exec(relation)?.[0];
  return (
    <span
      className={styles.name}
      data-element={element !== undefined}
      style={{ ...place, "--element": element && getWxColor(element) } as CSSProperties}
    >
      {Array.from(tWords(relation), (character, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a new name takes the place of the old one
        <b key={place}>{character}</b>
      ))}
    </span>
  );
});
