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
import type { StarPlace } from "./starPlaces.ts";
import type { StarKind } from "./visibleStars.ts";

const colors: Record<ZiweiSchool, Partial<Record<StarKind, ColorKey>> & { others: ColorKey }> = {
  三合: {
    major: "ziweiMajorStarText",
    soft: "ziweiSoftStarText",
    tough: "ziweiToughStarText",
    others: "ziweiAdjectiveStarText",
  },
  飞星: { major: "ziweiMajorStarText", others: "ziweiFeixingAuxStarText" },
  四化: { major: "ziweiSihuaMajorStarText", others: "ziweiSihuaAuxStarText" },
};

const colorOf = (school: ZiweiSchool, kind: StarKind) => `var(--${colors[school][kind] ?? colors[school].others})`;

/** Above the names that a palace has in the times of a life, transformations have so many rows. */
const rowsAt = ({ left, width }: StarPlace) => (left + width > 43 ? 4 : left + width > 19 ? 5 : 6);

/** Moves what would stand on those names up into the last free rows. */
function aboveNames(badges: ShownStar["badges"], rows: number): ShownStar["badges"] {
  if (badges.length <= rows) return badges;
  const moved = badges.slice(rows).filter(Boolean);
  const kept = badges.slice(0, rows);
  return [...kept.slice(0, Math.max(kept.findLastIndex(Boolean) + 1, rows - moved.length)), ...moved];
}

/** How many rows are empty between a badge and the one above it. */
const missingAbove = (badges: ShownStar["badges"], row: number) =>
  row - 1 - badges.slice(0, row).findLastIndex(Boolean);

interface StarColumnProps extends Pick<PalaceCell, "school"> {
  star: ShownStar;
  place: StarPlace | undefined;
  showsBrightness: boolean;
}

const Column = observer(function Column({ star, place, school, showsBrightness }: StarColumnProps) {
  const { title, kind, brightness, highlight } = star;
  if (!place) return null;
  const badges = aboveNames(star.badges, rowsAt(place));
  const { left, top, width, fontSize, hasBrightness } = place;
  return (
    <div
      className={styles.column}
      style={{ left, top, width, fontSize, color: colorOf(school, kind) }}
      data-close={fontSize === 8 && !hasBrightness}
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
      {brightness && hasBrightness && (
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

interface StarColumnsProps extends Pick<PalaceCell, "school" | "display" | "stars"> {
  /** One for each star. */
  places: readonly StarPlace[];
}

/** The stars of a palace. */
export const StarColumns = observer(function StarColumns({ stars, school, display, places }: StarColumnsProps) {
  return stars.map((star, number) => (
    <StarColumn
      key={star.title}
      star={star}
      place={places[number]}
      school={school}
      showsBrightness={display.showStarBrightness}
    />
  ));
});
