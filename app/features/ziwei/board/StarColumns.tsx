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
import type { ShownStar } from "./shownStars.ts";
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

const colorOf = (school: ZiweiSchool, type: StarColumnType) =>
  `var(--${colors[school][type] ?? colors[school].others})`;

/** How many rows are empty between a badge and the one above it. */
const missingAbove = (badges: ShownStar["badges"], row: number) =>
  row - 1 - badges.slice(0, row).findLastIndex(Boolean);

interface StarColumnProps extends Pick<PalaceCell, "school"> {
  star: ShownStar;
  layout: StarColumnLayout | undefined;
  showsBrightness: boolean;
}

const Column = observer(function Column({ star, layout, school, showsBrightness }: StarColumnProps) {
  const { title, type, brightness, highlight, badges } = star;
  return (
    <div
      className={styles.column}
      style={{ width: layout?.width, fontSize: layout?.fontSize, color: colorOf(school, type) }}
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
        <span className={styles.brightness} data-shown={showsBrightness}>
          {t(brightness)}
        </span>
      )}
      {badges.map(
        (badge, row) =>
          badge && (
            <span
              // biome-ignore lint/suspicious/noArrayIndexKey: a transformation is known by its row
              key={row}
              className={styles.badge}
              data-look={school === "四化" ? "letter" : badge.look}
              style={{ "--color": badge.color, "--missing": missingAbove(badges, row) } as CSSProperties}
            >
              {t(badge.text)}
            </span>
          ),
      )}
    </div>
  );
});

/** A star with its brightness and what transforms it below. Most stay as they are in other years. */
const StarColumn = memo(Column, compareStructural);

interface StarColumnsProps extends Pick<PalaceCell, "school" | "display" | "stars" | "sihuaExtraStars"> {
  /** A column for each star. */
  layouts: readonly StarColumnLayout[];
}

/** The stars of a palace. */
export const StarColumns = observer(function StarColumns(props: StarColumnsProps) {
  const { stars, sihuaExtraStars, school, display, layouts } = props;
  const [first, second] = layouts;
  const gap = first && second ? second.left - first.width : 0;
  return (
    <div className={styles.stars} style={{ gap }}>
      {stars.map((star, place) => (
        <StarColumn
          key={star.title}
          star={star}
          layout={layouts[place]}
          school={school}
          showsBrightness={display.showStarBrightness}
        />
      ))}
      {sihuaExtraStars.map((star) => (
        <div key={star} className={styles.column} style={{ width: 10, color: colorOf(school, "misc") }}>
          <Explained kind="star" text={star} className={styles.name}>
            {t(star)}
          </Explained>
        </div>
      ))}
    </div>
  );
});
