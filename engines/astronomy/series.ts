/**
 * A sum of cosines for a position, a block for each power of time. A term is a run of numbers: its amplitude, its phase
 * and the factors of time.
 */
export interface Series {
  readonly termLength: number;
  readonly blocks: readonly Float64Array[];
}

/** Reads a series from text: a line a term, an empty line between two blocks. */
export function readSeries(text: string): Series {
  const blocks = text.split("\n\n").map((block) => Float64Array.from(block.split(/\s/), Number));
  return { termLength: text.slice(0, text.indexOf("\n")).split(" ").length, blocks };
}

/**
 * Where to stop in a block when `budget` terms of the first block are wanted (−1: all): after the same share of its own
 * length, and one term later in the blocks of the higher powers.
 */
export function endOfTerms({ blocks, termLength }: Series, power: number, budget: number): number {
  const length = blocks[power]?.length ?? 0;
  if (budget < 0) return length;
  const share = Math.floor((termLength * budget * length) / (blocks[0]?.length ?? 1) + 0.5);
  return Math.min(Math.ceil(share / termLength) * termLength + (power > 0 ? termLength : 0), length);
}
