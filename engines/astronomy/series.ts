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
function endOfTerms({ blocks, termLength }: Series, power: number, budget: number): number {
  const length = blocks[power]?.length ?? 0;
  if (budget < 0) return length;
  const share = Math.floor((termLength * budget * length) / (blocks[0]?.length ?? 1) + 0.5);
  return Math.min(Math.ceil(share / termLength) * termLength + (power > 0 ? termLength : 0), length);
}

/** The value of a series whose terms have three numbers, from `budget` terms of its first block (−1: all). */
export function sumAt(series: Series, time: number, budget: number): number {
  let total = 0;
  for (let power = series.blocks.length - 1; power >= 0; power--) {
    const block = series.blocks[power] as Float64Array;
    const end = endOfTerms(series, power, budget);
    let sum = 0;
    for (let i = 0; i < end; i += 3) {
      sum += (block[i] as number) * Math.cos((block[i + 1] as number) + (block[i + 2] as number) * time);
    }
    total = total * time + sum;
  }
  return total;
}

/** The same for the Moon, whose terms have three numbers more, for the higher powers of time. */
export function moonSumAt(series: Series, time: number, budget: number): number {
  const time2 = (time * time) / 1e4;
  const time3 = (time * time * time) / 1e8;
  const time4 = time3 * time;
  let total = 0;
  for (let power = series.blocks.length - 1; power >= 0; power--) {
    const block = series.blocks[power] as Float64Array;
    const end = endOfTerms(series, power, budget);
    let sum = 0;
    for (let i = 0; i < end; i += 6) {
      sum +=
        (block[i] as number) *
        Math.cos(
          (block[i + 1] as number) +
            (block[i + 2] as number) * time +
            (block[i + 3] as number) * time2 +
            (block[i + 4] as number) * time3 +
            (block[i + 5] as number) * time4,
        );
    }
    total = total * time + sum;
  }
  return total;
}
