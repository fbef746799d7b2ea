import type { Leanings } from "./learnt.ts";
import { signsOf } from "./signs.ts";

/** Something that may be meant, and what speaks for it or against it. */
export interface Possible {
  readonly signs: readonly string[];
}

/** The likeliest of several, the first of equals. */
export function likeliest<Each extends Possible>(all: readonly [...Each[], Each], leanings: Leanings): Each {
  const weigh = ({ signs }: Each) => signs.reduce((sum, sign) => sum + (leanings[sign] ?? 0), 0);
  return all.reduce((one, other) => (weigh(other) > weigh(one) ? other : one));
}

/** From where to where something stands in a text. */
export type Place = readonly [from: number, to: number];

/** Which number stands in a text says nothing. */
export const signsIn = (part: string, text: string): string[] =>
  signsOf(text.replace(/\d+/g, "0")).map((sign) => part + sign);

/** Whether something is asked about, tell its own words and those around it, up to the likes of it before and behind. */
export function signsAround(text: string, places: readonly Place[], i: number): string[] {
  const [last, [from, to] = [0, 0], next] = [places[i - 1], places[i], places[i + 1]];
  const before = (last ? "T" : "") + text.slice(last?.[1] ?? 0, from);
  const behind = text.slice(to, next?.[0]) + (next ? "T" : "");
  const frame = `${before.at(-1) ?? "^"}@${behind[0] ?? "$"}`;
  return [frame, ...signsIn("<", before), ...signsIn("@", text.slice(from, to)), ...signsIn(">", behind)];
}
