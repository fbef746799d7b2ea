import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { type FlowLayer, LAYER_LETTERS } from "#engines/zuvra/index.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import styles from "./FlowStarLabels.module.css";
import type { PalaceCell } from "./palaceCells.ts";
import type { StarPlace } from "./starPlaces.ts";

interface FlowStarLabelsProps {
  cell: PalaceCell;
  places: readonly StarPlace[];
  /** The width inside the cell. */
  room: number;
}

/** The stars of the parts of the life, from the right edge on: 年禄 小羊. */
export const FlowStarLabels = observer(function FlowStarLabels({ cell, places, room }: FlowStarLabelsProps) {
  const { flowPalaceNames, flowStarLabels, stars, display } = cell;
  // The third and the fourth row of transformations are as high as these labels.
  const taken = stars.map(({ badges }, star) => {
    const { left = 0, width = 0 } = places[star] ?? {};
    return badges[2] || badges[3] ? left + (width + 10) / 2 : 0;
  });
  const width = Math.max(room - Math.max(0, ...taken), 0);
  const size = [8, 6].find((size) => flowStarLabels.length * (size + 0.5) <= width) ?? 4;
  // A text for each, also where it is empty now: another year only changes the texts.
  const flows = (Object.keys(flowPalaceNames) as FlowLayer[]).filter((layer) => flowPalaceNames[layer]);
  return (
    <div className={styles.labels} style={{ width, fontSize: size }}>
      {flows.map((flow) => (
        <span key={flow} style={display.sanheLiuyaoColor ? { color: ZiweiVisuals.colorOfLayer(flow) } : undefined}>
          {flowStarLabels.map(({ type, star }) => (type === flow ? tWords(LAYER_LETTERS[type] + star) : "")).join("")}
        </span>
      ))}
    </div>
  );
});
