import { type Found, inOne, isNewIn } from "./Talk.ts";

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
