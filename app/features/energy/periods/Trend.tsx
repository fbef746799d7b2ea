import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { smoothCurve } from "#app/widgets/drawing/geometry.ts";
import { Painted, type Size } from "#app/widgets/drawing/Painted.tsx";
import styles from "./Trend.module.css";
import { pointsOf, TOP } from "./trendPoints.ts";

/** The scores of a month as a curve. The text below it names the days that count. */
export const Trend = ({ scores }: { scores: readonly string[] }) =>
  scores.length > 0 && (
    <div className={styles.trend}>
      <Painted paint={paint} input={scores} />
    </div>
  );

const TURN = 2 * Math.PI;
const DOT = 4;
/** The outer dots reach beyond the curve. */
const MARGIN = DOT + 1;

function paint(context: CanvasRenderingContext2D, { width, height }: Size, scores: readonly string[]) {
  const line = AppTheme.color("primary");
  const [inner, ground] = [width - 2 * MARGIN, height - MARGIN];
  context.translate(MARGIN, 0);
  context.fillStyle = AppTheme.color("border");
  context.fillRect(0, ground, inner, 1);
  const points = pointsOf(scores, { width: inner, height: ground });
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last) return;

  context.strokeStyle = line;
  context.fillStyle = line;
  context.lineWidth = 2;
  context.lineJoin = "round";
  if (points.length > 1) {
    const curve = smoothCurve(points);
    const fading = context.createLinearGradient(0, TOP, 0, ground);
    fading.addColorStop(0, `${line}4d`);
    fading.addColorStop(1, `${line}0d`);
    context.fillStyle = fading;
    context.fill(new Path2D(`${curve}L${last.x} ${ground}L${first.x} ${ground}Z`));
    context.stroke(new Path2D(curve));
    context.fillStyle = line;
  }
  context.strokeStyle = AppTheme.color("cardBg");
  for (const { x, y } of points) {
    context.beginPath();
    context.arc(x, y, DOT, 0, TURN);
    context.fill();
    context.stroke();
  }
}
