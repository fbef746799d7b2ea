import type { ColorKey } from "#app/core/theme/colors.ts";
import { type Point, polar } from "#app/widgets/drawing/geometry.ts";

/** The wheel is drawn on a square of so many units, and marks count from its centre, y downwards. */
export const SIDE = 1040;

const CENTRE: Point = { x: 0, y: 0 };

/** What a wheel is drawn of. Its colours are keys, so that another theme only paints it anew. */
export type Mark =
  | { kind: "disc"; at: Point; radius: number; color: ColorKey; opacity: number }
  | { kind: "ring"; at: Point; radius: number; color: ColorKey; width: number; dash?: readonly number[] }
  | { kind: "line"; from: Point; to: Point; color: ColorKey; width: number }
  /** Filled, or with a width only drawn along. */
  | { kind: "path"; path: string; color: ColorKey; width?: number }
  | TextMark;

interface TextMark {
  kind: "text";
  text: string;
  at: Point;
  size: number;
  color: ColorKey;
  weight: number;
  /** What lies at its place; its middle without it. */
  side?: "left" | "right";
  /** Degrees, clockwise. */
  turn?: number;
  /** Keeps it apart from the lines behind it. */
  halo?: ColorKey;
  /** It is condensed to that at most. */
  width?: number;
}

export const disc = (radius: number, color: ColorKey, at = CENTRE, opacity = 1): Mark => ({
  kind: "disc",
  ...{ at, radius, color, opacity },
});

export const ring = (radius: number, color: ColorKey, width: number, dash?: readonly number[]): Mark => ({
  kind: "ring",
  at: CENTRE,
  ...{ radius, color, width },
  ...(dash && { dash }),
});

/** A line towards the rim. */
export const spoke = (angle: number, from: number, to: number, color: ColorKey, width: number): Mark => ({
  kind: "line",
  from: polar(angle, from),
  to: polar(angle, to),
  ...{ color, width },
});

type Look = Partial<Pick<TextMark, "weight" | "side" | "turn" | "halo" | "width">>;

export const write = (text: string, at: Point, size: number, color: ColorKey, look: Look = {}): Mark => ({
  kind: "text",
  weight: 400,
  ...{ text, at, size, color },
  ...look,
});
