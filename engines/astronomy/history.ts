/** From 1960 on the almanacs follow the sky alone. */
export const ASTRONOMY_RULES = 2436935;

/** Mean steps of the old almanacs: from each epoch (a Julian day) on, events follow each other at one distance. */
export type MeanEpochs = readonly (readonly [epoch: number, step: number])[];

/** Julian day of the last event, counted in mean steps, up to `day`. */
export function meanDay(epochs: MeanEpochs, day: number): number {
  const next = epochs.findIndex(([epoch]) => epoch > day);
  const [epoch, step] = epochs.at(next < 0 ? -1 : Math.max(next - 1, 0)) as MeanEpochs[number];
  return Math.floor(epoch + step * Math.floor((day - epoch) / step) + 0.5);
}

/**
 * Reads packed corrections, one an event: a letter closes a run of events without one, a … z for 0 to 25 of them and
 * then a day more, A … Z the same and then a day less; a number before the letter counts further runs of 26.
 */
export function unpackCorrections(packed: string, count: number): Int8Array {
  const corrections = new Int8Array(count);
  let event = 0;
  for (const [, runs, letter = ""] of packed.matchAll(/(\d*)([a-z])/gi)) {
    const more = letter >= "a";
    event += 26 * Number(runs) + letter.charCodeAt(0) - (more ? 97 : 65);
    corrections[event++] = more ? 1 : -1;
  }
  return corrections;
}
