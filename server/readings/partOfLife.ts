import { matterOf, textAt, textFor } from "./matters.ts";
import { type AskedTime, momentOf, type Subject, yearAt } from "./moments.ts";
import { selfStep } from "./reasons.ts";
import { asksWhether, type Found, ledBy, type Reading, type Talk } from "./Talk.ts";
import { inTime } from "./times/inTime.ts";
import { CALLED, isStandingTold, laterThan, luckNote, standing } from "./times/wordings.ts";

/** What a birth says of a part of life, and what of it goes with any matter there. */
interface Nature extends Found {
  readonly besides: string;
}

/** What there is to say of a part of life: at the time that is asked about, to the matter, or from the birth. */
export const partOfLife =
  (subject: Subject, natureOf: (talk: Talk) => Nature): Reading =>
  (talk) => {
    const time = timeFor(talk);
    if (time) return inTime(talk, time, subject);
    const { besides, ...nature } = natureOf(talk);
    const about = aboutMatter(talk, subject, besides);
    if (!about) return nature;
    const { steps = nature.steps ?? [], facts = [] } = about;
    return { ...about, steps, facts: [...(nature.facts ?? []), ...facts] };
  };

/** For which time there is something to say: whether to do it is asked of this year, and 什么时候 may ask too much. */
function timeFor(talk: Talk): AskedTime | undefined {
  const { time, question, person, now } = talk;
  const { good, undecided, soon } = matterOf(talk) ?? {};
  const isOpen = time?.unit === "years" && !question.includes("年");
  if (undecided) return isOpen ? undefined : time;
  if (soon && isOpen) return { unit: "months", year: yearAt(now) };
  const isOfNow = good && !person.isOver && asksWhether(question);
  return time ?? (isOfNow ? { unit: "year", year: yearAt(now) } : undefined);
}

/**
 * What to do about a matter when no time is named: what always holds, and then what the present year means for it, or
 * where that says nothing, what else there is to say.
 */
function aboutMatter(talk: Talk, subject: Subject, otherwise: string): Found | undefined {
  const always = textFor(talk);
  if (!always) return undefined;
  const { person, told, now } = talk;
  const present = momentOf(person, { unit: "year", year: yearAt(now) }, subject, now);
  const { good, hard } = matterOf(talk) ?? {};
  if (!present || !(good || hard)) return { lead: always, rest: [otherwise] };
  const fitting = textAt(talk, present.place);
  const year = isStandingTold(present, subject, told)
    ? ""
    : `${standing(present, subject, told)}${luckNote(present.year, told)}${fitting ? "：" : "。"}`;
  return {
    lead: always,
    rest: [year + fitting, laterThan(talk, present, subject)],
    steps: [selfStep(person), `${present.name}（${present.pillar}）的${CALLED[subject]}得${present.score}分。`],
    facts: [`${present.name}${CALLED[subject]}得分：${present.score}`],
  };
}

/** Parents who have opened the record of their child hear what helps them, and then what it tells. */
export const toParents =
  (general: Reading): Reading =>
  (talk) =>
    ledBy(talk.person.isOwn ? "" : textFor(talk), general({ ...talk, matter: undefined }));
