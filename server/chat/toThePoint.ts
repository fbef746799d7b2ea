import { atFirstUse } from "#engines/atFirstUse.ts";
import { allWordings, matterOf } from "../readings/matters.ts";
import { inTurn, isNewIn } from "../readings/told.ts";
import { isAsking } from "./asBefore.ts";
import { CLOSED, signsOf } from "./understanding/signs.ts";
import type { Heard } from "./understanding/Understood.ts";
import { withoutPeople } from "./understanding/whoseMeant.ts";

/** Words that tell no question from another. */
const ASKING = /怎么[办样]?|什么|[这那]些|以后/g;

/** Nearly all that is said about a family names the same people. */
const signsIn = (text: string): readonly string[] => signsOf(withoutPeople(text).replace(ASKING, ""));

/** The rarer a sign is in all that there is to say, the more it tells what a wording is about. */
const weights = atFirstUse(() => {
  const all = allWordings();
  const uses = new Map<string, number>();
  for (const sign of all.flatMap(signsIn)) uses.set(sign, (uses.get(sign) ?? 0) + 1);
  return new Map([...uses].map(([sign, times]) => [sign, Math.log(all.length / times)]));
});

/** How much a wording speaks of what is asked. */
function nearness(wording: string, asked: readonly string[]): number {
  const own = new Set(signsIn(wording));
  const shared = asked.filter((sign) => own.has(sign));
  return shared.reduce((sum, sign) => sum + (weights().get(sign) ?? 0), 0) / Math.sqrt(own.size || 1);
}

/** By so much another wording speaks more of a question than the one whose turn it is. */
const CLEARLY = 1.1;
/** By so much more one that was told before, for whoever asks again. */
const AGAIN = 1.5;

/** The wording whose turn it is, or another one that clearly speaks of the very thing: 银行的钱怎么取 */
export function wordingFor(heard: Heard, wordings: readonly string[]): string {
  const { topic, question, told } = heard;
  const next = inTurn(wordings, told);
  // First aid has its order, and small talk is about nothing.
  if (!next || CLOSED.includes(topic)) return next;
  const asked = signsIn(question);
  const asksAgain = isAsking(question);
  // Of what has all been told whoever asks on hears the nearest.
  const isOver = asksAgain && !isNewIn(told, next);
  const least = (isOver ? 0 : nearness(next, asked)) + CLEARLY;
  const handicap = isOver ? 0 : asksAgain ? AGAIN : Number.POSITIVE_INFINITY;
  const [nearest, most] = [...wordings, ...(matterOf(heard)?.special ?? [])]
    .map((wording) => [wording, nearness(wording, asked) - (isNewIn(told, wording) ? 0 : handicap)] as const)
    .reduce((one, other) => (other[1] > one[1] ? other : one));
  return most >= least ? nearest : next;
}
