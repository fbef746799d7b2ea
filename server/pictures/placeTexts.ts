import type { FoundText } from "./readTexts.ts";

/** A text on a page that lies straight. */
export interface PlacedText {
  readonly text: string;
  /** Of its left edge and its right one. */
  readonly left: number;
  readonly right: number;
  /** Of its middle. */
  readonly y: number;
  /** Of its letters. */
  readonly height: number;
}

/** Turns a page that was photographed aslant, and writes what looks alike in one way. Blanks do not count. */
export function placeTexts(found: readonly FoundText[]): PlacedText[] {
  const slopes = found
    .filter(({ start, end, height }) => end.x - start.x > 3 * height)
    .map(({ start, end }) => (end.y - start.y) / (end.x - start.x))
    .sort((a, b) => a - b);
  const slope = slopes[slopes.length >> 1] ?? 0;
  return found.map(({ text, start, end, height }) => ({
    text: text.normalize("NFKC").replace(/\s/g, ""),
    left: start.x,
    right: end.x,
    y: (start.y + end.y) / 2 - slope * ((start.x + end.x) / 2),
    height,
  }));
}

/** The texts line by line, each from left to right. */
export function linesOf(texts: readonly PlacedText[]): PlacedText[][] {
  const lines: PlacedText[][] = [];
  for (const text of texts.toSorted((a, b) => a.y - b.y)) {
    const line = lines.at(-1);
    const last = line?.at(-1);
    if (line && last && text.y - last.y < Math.min(text.height, last.height) / 2) line.push(text);
    else lines.push([text]);
  }
  return lines.map((line) => line.sort((a, b) => a.left - b.left));
}
