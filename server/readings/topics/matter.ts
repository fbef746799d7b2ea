import phrases from "../data/phrases.json" with { type: "json" };
import { matterOf } from "../matters.ts";
import { isLower, isUpper, type Moment, momentOf, type Place, type Subject, yearAt } from "../moments.ts";
import { selfStep } from "../reasons.ts";
import { type Found, filled, isNewIn, type Talk, wordingOf } from "../Talk.ts";
import { CALLED, laterThan, luckNote } from "./wordings.ts";

/** The sentence that answers the matter of a question at a time that stands so, if there is one. */
export function sentenceAt(talk: Talk, place: Place): string {
  const { good = [], hard = [] } = matterOf(talk) ?? {};
  const fitting = isUpper(place) ? good : isLower(place) ? hard : [];
  return fitting.find((sentence) => isNewIn(talk.told, sentence)) ?? wordingOf(fitting, talk.told);
}

/** What holds for the matter of a question at any time. */
export const sentenceAlways = (talk: Talk): string => wordingOf(matterOf(talk)?.any ?? [], talk.told);

/** How a time stands among others: 2027年的事业在这十年里靠后. */
export const standing = ({ unit, place, name }: Moment, subject: Subject, told: string): string =>
  filled(wordingOf(phrases[unit][place], told), { "@时": name, "@事": CALLED[subject] });

/**
 * What to do about a matter when no time is named: what always holds, and then what the present year means for it, or
 * where that says nothing, what else there is to say.
 */
export function aboutMatter(talk: Talk, subject: Subject, otherwise: string): Found | undefined {
  const always = sentenceAlways(talk);
  if (!always) return undefined;
  const { person, told, now } = talk;
  const present = momentOf(person, { unit: "year", year: yearAt(now) }, subject, now);
  const { good, hard } = matterOf(talk) ?? {};
  if (!present || !(good || hard)) return { lead: always, rest: [otherwise] };
  const fitting = sentenceAt(talk, present.place);
  const year = `${standing(present, subject, told)}${luckNote(present.year, told)}`;
  return {
    lead: always,
    rest: [`${year}${fitting ? `：${fitting}` : "。"}`, laterThan(talk, present, subject)],
    steps: [selfStep(person), `${present.name}（${present.pillar}）的${CALLED[subject]}得${present.score}分。`],
    facts: [`${present.name}${CALLED[subject]}得分：${present.score}`],
  };
}
