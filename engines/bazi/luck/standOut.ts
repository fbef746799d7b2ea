/** From so many points on, up or down, a time is called good or hard. */
const NOTABLE = 4;

export const isGood = (score: number): boolean => score >= NOTABLE;
export const isHard = (score: number): boolean => score <= -NOTABLE;

/**
 * The best of some times that are good at all, and the hardest of those that are hard: so many at most, in their order.
 * Of equals the first ones count.
 */
export function standOut<Time extends { readonly score: number }>(times: readonly Time[], count: number) {
  const inOrder = (ranked: readonly Time[]) => times.filter((time) => ranked.slice(0, count).includes(time));
  return {
    good: inOrder(times.filter(({ score }) => isGood(score)).sort((one, other) => other.score - one.score)),
    hard: inOrder(times.filter(({ score }) => isHard(score)).sort((one, other) => one.score - other.score)),
  };
}
