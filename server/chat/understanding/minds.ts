/** Follows a talk (a recurrent network): what it keeps in mind, what it takes in, and what it thinks of a turn. */
export interface Mind {
  readonly keep: Float32Array;
  readonly take: Float32Array;
  readonly think: Float32Array;
}

/** So many things one of them keeps in mind. */
export const KEPT = 64;

/** What the weights of a mind say of so many values: each row for one answer. */
function weigh(weights: Float32Array, values: Float32Array): Float32Array {
  const width = values.length;
  const sums = new Float32Array(weights.length / width);
  for (let row = 0; row < sums.length; row++) {
    let sum = 0;
    for (let i = 0; i < width; i++) sum += (weights[row * width + i] ?? 0) * (values[i] ?? 0);
    sums[row] = sum;
  }
  return sums;
}

/** Shares of together 1. */
export function sharesOf(scores: Float32Array): Float32Array {
  let highest = -Infinity;
  for (const score of scores) if (score > highest) highest = score;
  const shares = new Float32Array(scores.length);
  let all = 0;
  for (let i = 0; i < shares.length; i++) {
    const odds = Math.exp((scores[i] ?? 0) - highest);
    shares[i] = odds;
    all += odds;
  }
  for (let i = 0; i < shares.length; i++) shares[i] = (shares[i] ?? 0) / all;
  return shares;
}

/** As loud as a share speaks: nothing is impossible. */
const loudness = (share: number): number => 0.3 * (Math.log(share + 1e-3) + 4);

/** What a mind hears of a turn: how likely its words are about each topic, and go on with what was open. */
export function heardFrom(shares: Float32Array): Float32Array {
  const heard = new Float32Array(1 + shares.length);
  heard[0] = 1;
  for (let i = 0; i < shares.length; i++) heard[1 + i] = loudness(shares[i] ?? 0);
  return heard;
}

const joined = (one: Float32Array, other: Float32Array): Float32Array => {
  const all = new Float32Array(one.length + other.length);
  all.set(one);
  all.set(other, one.length);
  return all;
};

/** What goes on in a mind at a turn. */
export function follow({ keep, take, think }: Mind, heard: Float32Array, before: Float32Array) {
  const all = joined(heard, before);
  const kept = weigh(keep, all);
  const taken = weigh(take, all);
  const now = new Float32Array(KEPT);
  for (let i = 0; i < KEPT; i++) {
    const share = 1 / (1 + Math.exp(-(kept[i] ?? 0)));
    const value = Math.tanh(taken[i] ?? 0);
    kept[i] = share;
    taken[i] = value;
    now[i] = share * (before[i] ?? 0) + (1 - share) * value;
  }
  const known = joined(heard, now);
  return { all, kept, taken, now, known, shares: sharesOf(weigh(think, known)) };
}
