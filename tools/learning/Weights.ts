/** Signs by their rows, and how loudly each speaks. */
export interface Spoken {
  readonly rows: Int32Array;
  readonly loudness: Float32Array;
}

export const spoken = (loudness: ReadonlyMap<number, number>): Spoken => ({
  rows: Int32Array.from(loudness.keys()),
  loudness: Float32Array.from(loudness.values()),
});

/**
 * How much each sign speaks for each of several answers, learnt by reading lessons again and again and mending what was
 * wrong (logistic regression). What has been mended often changes less (Adagrad), and all shrinks a little, so that
 * nothing rests on a single lesson.
 */
export class Weights {
  readonly values: Float32Array;
  readonly #mended: Float32Array;

  constructor(
    signs: number,
    readonly width: number,
    private readonly rate: number,
    private readonly shrinking = 2e-4,
  ) {
    this.values = new Float32Array(signs * width);
    this.#mended = new Float32Array(signs * width).fill(0.1);
  }

  /** Adds what signs say to the scores from there on. */
  speak({ rows, loudness }: Spoken, scores: Float32Array, from = 0): void {
    const { values, width } = this;
    for (let sign = 0; sign < rows.length; sign++) {
      const [first, loud] = [(rows[sign] ?? 0) * width, loudness[sign] ?? 0];
      for (let i = 0; i < width; i++) scores[from + i] = (scores[from + i] ?? 0) + loud * (values[first + i] ?? 0);
    }
  }

  /** Mends what signs say of the answers named in `wrong`, whose errors stand from there on. */
  mend({ rows, loudness }: Spoken, errors: Float32Array, wrong: Int32Array, from = 0): void {
    const { values, width, rate, shrinking } = this;
    const mended = this.#mended;
    for (let sign = 0; sign < rows.length; sign++) {
      const [first, loud] = [(rows[sign] ?? 0) * width - from, loudness[sign] ?? 0];
      for (let each = 0; each < wrong.length; each++) {
        const answer = wrong[each] ?? 0;
        const i = first + answer;
        const value = values[i] ?? 0;
        const change = (errors[answer] ?? 0) * loud + shrinking * value;
        const before = (mended[i] ?? 0) + change * change;
        mended[i] = before;
        values[i] = value - (rate * change) / Math.sqrt(before);
      }
    }
  }
}
