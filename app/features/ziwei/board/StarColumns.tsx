import { compareStructural } from "mobx";
import { observer } from "mobx-react-lite";
import { type CSSProperties, memo } from "react";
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

interface StarColumnsProps extends Pick<PalaceCell, "school" | "display" | "stars" | "sihuaExtraStars"> {
  /** A column for each star. */
  layouts: readonly StarColumnLayout[];
}

const Columns = observer(function Columns(props: StarColumnsProps) {
  const { stars, sihuaExtraStars, school, display, layouts } = props;
  const colorOf = (type: StarColumnType) => `var(--${colors[school][type] ?? colors[school].others})`;
  const [first, second] = layouts;
  const gap = first && second ? second.left - first.width : 0;
  return (
    <div className={styles.stars} style={{ gap }}>
      {stars.map(({ title, type, brightness, highlight, badges }, place) => (
        <div
          key={title}
          className={styles.column}
          style={{ width: layouts[place]?.width, fontSize: layouts[place]?.fontSize, color: colorOf(type) }}
        >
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
              data-look={school === "四化" ? "letter" : badge?.look}
              style={badge && ({ "--color": badge.color } as CSSProperties)}
            >
              {badge && t(badge.text)}
            </span>
          ))}
        </div>
      ))}
      {sihuaExtraStars.map((star) => (
        <div key={star} className={styles.column} style={{ width: 10, color: colorOf("misc") }}>
          <Explained kind="star" text={star} className={styles.name}>
            {t(star)}
          </Explained>
        </div>
      ))}
    </div>
  );
});

/** The stars of a palace, each with its brightness and what transforms it below. Most stay as they are in other years. */
export const StarColumns = memo(Columns, compareStructural);
