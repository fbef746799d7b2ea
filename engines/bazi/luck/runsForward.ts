import type { SixtyCycle } from "#engines/kairal/index.ts";

/** Whether luck runs forward: for a man (0) of a yang year, and for a woman of a yin year. */
export const runsForward = (year: SixtyCycle, gender: number) =>
  (year.getHeavenStem().index % 2 === 0) === (gender === 0);
