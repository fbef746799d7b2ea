import { type Mark, spoke } from "./Mark.ts";

/** 角距线: from the touched degree on every thirty degrees, with those that aspects go by marked. */
const linesBetween = (inner: number, outer: number): readonly Mark[] =>
  Array.from({ length: 12 }, (_, i) => {
    const isAspect = [0, 4, 6, 8].includes(i);
    const line = spoke(30 * i, inner, outer, "textPrimary", isAspect ? 3 : 1);
    return isAspect ? [line, spoke(30 * i, 460, 500, "textPrimary", 3)] : [line];
  }).flat();

/** They lie over the stars of either style. */
export const DISTANCE_LINES = { 0: linesBetween(180, 320), 1: linesBetween(260, 460) } as const;
