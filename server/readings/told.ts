import { type Found, inOne, PLACES } from "./Talk.ts";

// What somebody has been told already, and so need not hear again.

/** As it is kept: 您 for everybody. */
export const inAddress = (text: string) => text.replaceAll(/[他她]/g, "您");

export const isNewIn = (told: string, sentence: string): boolean =>
  !told.includes(inAddress(sentence.replace(/[。；]$/, "")).replace(/^您的/, ""));

/** The first of these sentences that is new. */
export const unsaid = (told: string, ...sentences: readonly string[]): string =>
  sentences.find((sentence) => sentence && isNewIn(told, sentence)) ?? "";

/** Where a wording was last used, whatever stood in its places; -1 for never. */
function lastUse(wording: string, told: string): number {
  const parts = wording.split(PLACES).filter(Boolean);
  const longest = parts.reduce((one, other) => (other.length > one.length ? other : one), "");
  return told.lastIndexOf(inAddress(longest));
}

/** Of several wordings the one that was used longest ago. */
export function inTurn(wordings: readonly string[], told: string): string {
  const uses = wordings.map((wording) => lastUse(wording, told));
  return wordings[uses.indexOf(Math.min(...uses))] ?? "";
}

const sentencesIn = (text: string): readonly string[] => text.match(/[^。]+。?/g) ?? [];

/** An answer in a talk is not made shorter than this to keep it from repeating itself. */
const SHORTEST = 28;

/**
 * Leaves out what has been said before in the talk, but for the first sentence, which answers the question. Whoever asks
 * the same again hears all of it again.
 */
export function withoutRepetition(found: Found, told: string, shortest = SHORTEST): Found {
  const { lead, rest = [], quotations, table } = found;
  const fresh = rest.flatMap(sentencesIn).filter((sentence) => isNewIn(told, sentence));
  const isLittle = inOne(lead).length + fresh.join("").length < shortest;
  const isAgain = fresh.length === 0 && !isNewIn(told, inOne(lead));
  return (isLittle || isAgain) && !quotations && !table ? found : { ...found, rest: fresh };
}
