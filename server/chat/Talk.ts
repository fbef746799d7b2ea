import type { Person } from "./Person.ts";
import type { Understood } from "./understand.ts";

/** A question, about whom it is, and what has been said before it. */
export interface Talk extends Understood {
  /** In simplified characters. */
  readonly question: string;
  readonly person: Person;
  /** The last ten questions and answers, the newest at the end. */
  readonly told: string;
  readonly now: number;
}

/** What there is to say to a question. */
export interface Told {
  /** The thinking, a short sentence each. */
  readonly steps: readonly string[];
  /** Markdown in simplified characters. */
  readonly answer: string;
  /** What a model is given: 日主：癸水，弱（12分） */
  readonly facts: readonly string[];
  /** Three to go on with. */
  readonly questions: readonly string[];
}

/** What a topic itself finds. Its questions go before those that are always offered. */
export type Found = Pick<Told, "answer"> & Partial<Told>;

/** The values of a wording by their places, such as @时. */
type Values = Readonly<Record<string, string>>;

const PLACES = /@[时事]?/;

export const filled = (wording: string, values: Values): string =>
  wording.replace(new RegExp(PLACES, "g"), (place) => values[place] ?? place);

/** As what was told is kept: 您 for everybody. */
export const inAddress = (text: string) => text.replaceAll(/[他她]/g, "您");

/** Where a wording was last used, whatever stood in its places; -1 for never. */
function lastUse(wording: string, told: string): number {
  const parts = wording.split(PLACES).filter(Boolean);
  const longest = parts.reduce((one, other) => (other.length > one.length ? other : one), "");
  return told.lastIndexOf(inAddress(longest));
}

/** Of several wordings the one that was used longest ago. */
export function wordingOf(wordings: readonly string[], told: string): string {
  const uses = wordings.map((wording) => lastUse(wording, told));
  return wordings[uses.indexOf(Math.min(...uses))] ?? "";
}

export const isNewIn = (told: string, sentence: string): boolean =>
  !told.includes(inAddress(sentence.replace(/[。；]$/, "")));

/** The first of these sentences that has not been said in this talk. */
export const unsaid = (told: string, ...sentences: readonly string[]): string =>
  sentences.find((sentence) => sentence && isNewIn(told, sentence)) ?? "";

/** 一、二和三 */
export const listed = (items: readonly (string | number)[]): string =>
  items.length < 2 ? items.join("") : `${items.slice(0, -1).join("、")}和${items.at(-1)}`;

export const bold = (text: string) => `**${text}**`;
