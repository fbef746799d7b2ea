import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { Point } from "#app/widgets/drawing/geometry.ts";
import type { Palace, Spirit } from "#engines/taiyi/index.ts";
import styles from "./PalaceButton.module.css";

interface PalaceButtonProps {
  palace: Palace;
  /** The outline of all that belongs to it. */
  area: string;
  spirits: readonly Spirit[];
  /** Where their names stand. */
  middle: Point;
  onPress: () => unknown;
}

/** From this number on, names stand in two columns. */
const MANY = 8;
const GAP = 3;

/** How large so many names are. */
const sizeOf = (count: number) => (count > 12 ? 6.5 : count > 6 ? 7.5 : count > 5 ? 8.5 : 10);

/** A palace of the board with all who stand there. A finger's tap is told by the board, which knows a tap from a pull. */
export const PalaceButton = observer(function PalaceButton(props: PalaceButtonProps) {
  const { palace, area, spirits, middle, onPress } = props;
  const size = sizeOf(spirits.length);
  const columns = spirits.length < MANY ? 1 : 2;
  const rows = Math.ceil(spirits.length / columns);
  const label = [t("@palace宫", { palace: t(palace) }), spirits.map((spirit) => t(spirit)).join("、")];
  return (
    // biome-ignore lint/a11y/useSemanticElements: a drawing has no other buttons
    <g
      role="button"
      tabIndex={0}
      className={styles.palace}
      data-palace={palace}
      aria-label={label.join(" ").trim()}
      onClick={(event) => {
        // Screen readers press without a finger.
        if (event.detail > 0) return;
        event.stopPropagation();
        onPress();
      }}
      onKeyDown={(event) => {
        if (event.key !== "Enter" && event.key !== " ") return;
        event.preventDefault();
        onPress();
      }}
    >
      <path d={area} />
      {spirits.map((spirit, place) => {
        const isAlone = place === spirits.length - 1 && place % columns === 0;
        const across = columns === 1 || isAlone ? 0 : ((place % 2) - 0.5) * (2 * size + GAP);
        const down = (Math.floor(place / columns) - (rows - 1) / 2) * size;
        return (
          <text key={spirit} data-spirit={spirit} x={middle.x + across} y={middle.y + down} fontSize={size}>
            {t(spirit)}
          </text>
        );
      })}
    </g>
  );
});
