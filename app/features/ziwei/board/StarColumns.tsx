import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import type { ZiweiSchool } from "../ShownChart.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import { Explained } from "./Explained.tsx";
import type { PalaceCell } from "./palaceCells.ts";
import styles from "./StarColumns.module.css";
import type { StarColumnLayout, StarColumnType } from "./starColumns.ts";

const colors: Record<ZiweiSchool, Partial<Record<StarColumnType, ColorKey>> & { others: ColorKey }> = {
  三合: {
    major: "ziweiMajorStarText",
    soft: "ziweiSoftStarText",
    tough: "ziweiToughStarText",
    others: "ziweiAdjectiveStarText",
  },
  飞星: { major: "ziweiMajorStarText", others: "ziweiFeixingAuxStarText" },
  四化: { major: "ziweiSihuaMajorStarText", others: "ziweiSihuaAuxStarText" },
};

interface StarColumnsProps {
  cell: PalaceCell;
  /** A column for each star. */
  layouts: readonly StarColumnLayout[];
}

/** The stars of a palace, each with its brightness and what transforms it below. */
export const StarColumns = observer(function StarColumns({ cell, layouts }: StarColumnsProps) {
  const { stars, sihuaExtraStars, school, display } = cell;
  const colorOf = (type: StarColumnType) => `var(--${colors[school][type] ?? colors[school].others})`;
  const end = layouts.reduce((_, { left, width }) => left + width + 1.4, 0);
  return (
    <div className={styles.stars}>
      {stars.map(({ title, type, brightness, highlight, badges }, place) => (
        <div key={title} className={styles.column} style={{ ...layouts[place], color: colorOf(type) }}>
          <Explained
            kind="star"
            text={title}
            className={styles.name}
            style={highlight && { background: ZiweiVisuals.colorOfMutagen(highlight) }}
            data-highlighted={highlight && true}
          >
            {t(title)}
          </Explained>
          {brightness && school === "三合" && (
            <span className={styles.brightness} data-shown={display.showStarBrightness}>
              {t(brightness)}
            </span>
          )}
          {badges.map((badge, row) => (
            <span
              // biome-ignore lint/suspicious/noArrayIndexKey: a transformation is known by its row
              key={row}
              className={styles.badge}
              data-look={badge?.look}
              style={badge && ({ "--color": badge.color } as CSSProperties)}
            >
              {badge && t(badge.text)}
            </span>
          ))}
        </div>
      ))}
      {sihuaExtraStars.map((star, place) => (
        <div
          key={star}
          className={styles.column}
          style={{ left: end + 11.4 * place, width: 10, color: colorOf("misc") }}
        >
          <Explained kind="star" text={star} className={styles.name}>
            {t(star)}
          </Explained>
        </div>
      ))}
    </div>
  );
});
