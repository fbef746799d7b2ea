/*
 * Paints a list of marks on a canvas, in their order, so later ones cover earlier ones.
 * `paintMarks` sets up the coordinates and colours, `paint` picks the way by kind, and text goes
 * on to `paintText`. Whatever a mark changes for itself, such as opacity, dashes or rotation, is
 * put back before the next.
 */
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import type { Size } from "#app/widgets/drawing/Painted.tsx";
import { type Mark, SIDE } from "./Mark.ts";

export function paintMarks(context: CanvasRenderingContext2D, { width }: Size, marks: readonly Mark[]) {
  const { fontFamily } = getComputedStyle(context.canvas);
  const scale = width / SIDE;
  // Scaling and shifting add to the transform that is already there and are not undone here. A
  // caller can thus shift the wheel beforehand, but a second call needs a fresh transform.
  context.scale(scale, scale);
  context.translate(SIDE / 2, SIDE / 2);
  context.textBaseline = "middle";
  context.lineJoin = "round";
  for (const mark of marks) {
    context.fillStyle = context.strokeStyle = AppTheme.color(mark.color);
    // A canvas ignores a line width of 0, so a missing width leaves the last one as it was.
    if ("width" in mark) context.lineWidth = mark.width ?? 0;
    paint(context, mark, fontFamily);
  }
}

function paint(context: CanvasRenderingContext2D, mark: Mark, fontFamily: string) {
  if (mark.kind === "text") return paintText(context, mark, fontFamily);
  if (mark.kind === "path") {
    const path = new Path2D(mark.path);
    return mark.width ? context.stroke(path) : context.fill(path);
  }
  context.beginPath();
  if (mark.kind === "line") {
    context.moveTo(mark.from.x, mark.from.y);
    context.lineTo(mark.to.x, mark.to.y);
    return context.stroke();
  }
  context.arc(mark.at.x, mark.at.y, mark.radius, 0, 2 * Math.PI);
  if (mark.kind === "disc") {
    context.globalAlpha = mark.opacity;
    context.fill();
    context.globalAlpha = 1;
    return;
  }
  // Each stroke has its middle where it belongs.
  context.setLineDash(mark.dash ?? []);
  context.lineDashOffset = (mark.dash?.[0] ?? 0) / 2;
  context.stroke();
  context.setLineDash([]);
}

function paintText(context: CanvasRenderingContext2D, mark: Extract<Mark, { kind: "text" }>, fontFamily: string) {
  const { text, at, size, weight, side = "center", turn = 0, halo, width } = mark;
  context.font = `${weight} ${size}px ${fontFamily}`;
  context.textAlign = side;
  context.save();
  context.translate(at.x, at.y);
  context.rotate((turn * Math.PI) / 180);
  if (halo) {
    context.strokeStyle = AppTheme.color(halo);
    // Half of the stroke falls inside the letter and is covered by the fill. At size 24 it is 6
    // wide and shows 3 around the letter.
    context.lineWidth = size / 4;
    context.strokeText(text, 0, 0, width);
  }
  context.fillText(text, 0, 0, width);
  context.restore();
}
