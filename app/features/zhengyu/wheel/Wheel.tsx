import { observer } from "mobx-react-lite";
import { memo } from "react";
import { type Point, polarOf } from "#app/widgets/drawing/geometry.ts";
import { Painted, type Size } from "#app/widgets/drawing/Painted.tsx";
import { Zoomed } from "#app/widgets/drawing/Zoomed.tsx";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { DISTANCE_LINES } from "./distanceLines.ts";
import { type Mark, SIDE } from "./Mark.ts";
import { paintMarks } from "./paintMarks.ts";
import { circleOf, PANEL, panelOf } from "./panel.ts";
import type { ShownWheel } from "./ShownWheel.ts";
import { type Tapped, tapOn } from "./tapOn.ts";
import styles from "./Wheel.module.css";

interface WheelProps {
  tab: ZhengyuTabState;
  shown: ShownWheel;
  /** Told what lies under a finger; of nothing when nothing does. */
  onTap: (tapped: Tapped | undefined) => void;
}

const fromCentre = ({ x, y }: Point): Point => ({ x: x - SIDE / 2, y: y - SIDE / 2 });

/** The wheel under the fingers: two enlarge it, and one turns the lines that measure distances. */
export const Wheel = observer(function Wheel({ tab, shown, onTap }: WheelProps) {
  const point = (at: Point) => tab.pointAt(polarOf(fromCentre(at)));
  const tap = (at: Point) => {
    point(at);
    onTap(tapOn(shown, fromCentre(at)));
  };
  return (
    <Zoomed width={SIDE} height={SIDE} most={2.5} onTap={tap} {...(tab.hasDistanceLines && { onDrag: point })}>
      <div className={styles.layer}>
        <Painted paint={paintMarks} input={tab.marks} />
      </div>
      <DistanceLines tab={tab} />
      <Panel tab={tab} shown={shown} />
    </Zoomed>
  );
});

// Each layer is painted only when what it shows changes.

const Panel = observer(function Panel({ tab, shown }: Pick<WheelProps, "tab" | "shown">) {
  const circle = circleOf(shown, tab.selected);
  return (
    <>
      {circle && (
        <svg className={styles.layer} viewBox={`${-SIDE / 2} ${-SIDE / 2} ${SIDE} ${SIDE}`} aria-hidden>
          <circle className={styles.selected} {...circle} />
        </svg>
      )}
      <div className={styles.panel} style={{ width: `${100 * PANEL}%` }}>
        <Painted paint={paintPanel} input={panelOf(shown, tab.selected)} />
      </div>
    </>
  );
});

/** Its canvas has only the corner: once enlarged, one as large as the wheel would take as long as that. */
function paintPanel(context: CanvasRenderingContext2D, { width, height }: Size, marks: readonly Mark[]) {
  const side = width / PANEL;
  context.translate(0, height - side);
  paintMarks(context, { width: side, height: side }, marks);
}

export const DistanceLines = observer(function DistanceLines({ tab }: Pick<WheelProps, "tab">) {
  const { pointedAngle = 0 } = tab;
  if (!tab.hasDistanceLines) return null;
  return (
    <div className={styles.lines} style={{ rotate: `${pointedAngle}deg` }} hidden={tab.pointedAngle === undefined}>
      <Lines style={tab.settings.pz.zhuti} />
    </div>
  );
});

const Lines = memo(({ style }: { style: keyof typeof DISTANCE_LINES }) => (
  <Painted paint={paintMarks} input={DISTANCE_LINES[style]} />
));
