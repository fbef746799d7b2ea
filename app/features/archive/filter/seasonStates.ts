import { Element } from "#engines/kairal/index.ts";

/** The elements as people name them. */
export const ELEMENTS = ["金", "木", "水", "火", "土"];

/** How strong an element can be in a season. */
export const SEASON_STATES = ["旺", "相", "休", "囚", "死"] as const;
export type SeasonState = (typeof SEASON_STATES)[number];

/** How many steps of 生 lead from the strongest element to that of each state. */
const STEPS = [0, 1, 4, 3, 2];

/** One element in one state decides on all five, which are named from 旺 to 死. */
export function elementsBySeason(state: SeasonState, element: string): string {
  const strongest = Element.fromName(element).next(-(STEPS[SEASON_STATES.indexOf(state)] ?? 0));
  return STEPS.map((steps) => strongest.next(steps).getName()).join("");
}
