import { chartedYear } from "#engines/bazi/index.ts";
import phrases from "../readings/data/phrases.json" with { type: "json" };
import { isToPupil, textFor } from "../readings/matters.ts";
import type { Person } from "../readings/Person.ts";
import type { Found } from "../readings/Talk.ts";
import { inAddress, withoutRepetition } from "../readings/told.ts";
import { readingOf, type Topic } from "../readings/topics.ts";
import { addressed } from "./addressed.ts";
import { again, isInVain, listening } from "./again.ts";
import { helpBeside } from "./help.ts";
import { inItsTalk } from "./inItsTalk.ts";
import { inMarkdown } from "./inMarkdown.ts";
import { nextQuestions } from "./nextQuestions.ts";
import { withoutChart } from "./others.ts";
import { reckoning, wantsReckoning } from "./reckoning.ts";
import { explained, meaningIn } from "./terms.ts";
import { isAsking } from "./understanding/isAsking.ts";
import { plainWords } from "./understanding/plainWords.ts";
import { IN_DANGER, labelOf } from "./understanding/signs.ts";
import type { Heard, Understood } from "./understanding/Understood.ts";
import { asChosen, meantAlone } from "./understanding/understand.ts";

export interface Reply {
  /** The thinking, a short sentence each. */
  readonly steps: readonly string[];
  /** Markdown in simplified characters. */
  readonly answer: string;
  /** What a model is given first: what was found for the question, and what that was taken to be about. */
  readonly facts: readonly string[];
  readonly about: string;
  /** Three to go on with. */
  readonly questions: readonly string[];
}

/** What there is to say to a question, from computed facts alone. */
export function tell(
  asked: Understood & { readonly question: string },
  person: Person,
  told: string,
  now: number,
): Reply {
  const question = plainWords(asked.said ?? asked.question);
  const heard = inItsTalk({ ...asked, question, person, told: inAddress(told), now });
  const meaning = IN_DANGER.includes(asked.topic) ? undefined : meaningIn(question);
  if (asked.either && !meaning) return isAsking(question) ? whichIsMeant(asked.either) : heardOut(heard);

  const found = meaning?.isAll ? { lead: meaning.text } : explained(meaning?.text, foundFor(heard));
  const { steps = [] } = found;
  if (wantsReckoning(heard) && steps.length > 0) return reply(reckoning(steps, heard), found, heard);
  const other = isInVain(found, heard) && meantAlone(asked.question, asked, now, chartedYear(person.chart));
  if (other) return tell({ ...other, question: asked.question }, person, told, now);
  const toSay = again(found, heard);
  return reply(inMarkdown(toSay), toSay, heard);
}

function reply(text: string, { steps = [], facts = [], questions = [] }: Found, heard: Heard): Reply {
  return {
    steps,
    facts,
    about: labelOf(heard),
    answer: [text, ...helpBeside(text, heard)].join("\n\n"),
    questions: nextQuestions(heard, questions),
  };
}

/** The numbers in an answer to an emergency are those of one country. */
const ELSEWHERE: Readonly<Partial<Record<Topic, string>>> = phrases.elsewhere;

/** What the program says there is no use to a model. */
const SMALL_TALK: readonly Topic[] = ["问候", "不懂"];

/** The text that fits, or what the chart tells. A model hears of both: the texts know who helps. */
function foundFor(heard: Heard): Found {
  const text = textFor(heard) + (ELSEWHERE[heard.topic] ?? "");
  const known = text && !SMALL_TALK.includes(heard.topic) ? [text] : [];
  const reading = isToPupil(heard) ? undefined : readingOf(heard);
  if (!reading) return { lead: text, facts: known };
  const found = addressed(withoutRepetition(withoutChart(heard) ?? reading(heard), heard.told), heard);
  return { ...found, facts: [...known, ...(found.facts ?? [])] };
}

/** Whoever tells something, and asks nothing, need not say what it is about. */
const heardOut = (heard: Heard): Reply => ({
  ...{ steps: [], answer: listening(heard), facts: [], about: "", questions: [] },
});

/** Where two things may be meant, one of them is to be tapped. */
function whichIsMeant(either: readonly Understood[]): Reply {
  const topics = either.map(({ topic }) => topic).join("，还是");
  return {
    steps: [],
    answer: `您问的是${topics}？点一下，我好接着说。`,
    facts: [],
    about: "",
    questions: either.map(asChosen),
  };
}
