import { modulo } from "#engines/modulo.ts";
import { MANSIONS, PALACES } from "./names.ts";
import type { Spot } from "./ZhengyuChart.ts";

/** Where palaces and mansions begin, in degrees. All that a chart system is. */
export interface Frame {
  /** Of the 12, from 戌 on. */
  readonly palaceStarts: readonly number[];
  /** Of the 28, from 壁 on. */
  readonly mansionStarts: readonly number[];
}

/** The last beginning that a degree has behind it, and how far. */
export function lastBefore(starts: readonly number[], longitude: number): [place: number, distance: number] {
  let place = 0;
  let least = 360;
  starts.forEach((start, i) => {
    const distance = modulo(longitude - start, 360);
    if (distance < least) [place, least] = [i, distance];
  });
  return [place, least];
}

export function spotAt({ palaceStarts, mansionStarts }: Frame, degree: number): Spot {
  const longitude = modulo(degree, 360);
  const [mansion, inMansion] = lastBefore(mansionStarts, longitude);
  const [palace, inPalace] = lastBefore(palaceStarts, longitude);
  return {
    longitude,
    mansion: MANSIONS[mansion] as string,
    inMansion,
    palace: PALACES[palace] as Spot["palace"],
    inPalace,
  };
}

export const widthOf = ({ palaceStarts }: Frame, palace: number): number => {
  const [start = 0, end = 0] = [palaceStarts[modulo(palace, 12)], palaceStarts[modulo(palace + 1, 12)]];
  return modulo(end - start, 360);
};

/** Palaces are counted from 戌 on, and a place within one is its share of it: 2.5 is the middle of 申. */
export function toPalaces(frame: Frame, longitude: number): number {
  const [palace, inPalace] = lastBefore(frame.palaceStarts, longitude);
  return palace + inPalace / widthOf(frame, palace);
}

export function fromPalaces(frame: Frame, place: number): number {
  const palace = Math.floor(place);
  return (frame.palaceStarts[modulo(palace, 12)] as number) + (place - palace) * widthOf(frame, palace);
}
