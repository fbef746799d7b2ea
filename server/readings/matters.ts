import matterSentences from "./data/matters.json" with { type: "json" };
import { isLower, isUpper, type Place } from "./moments.ts";
import type { About, Talk } from "./Talk.ts";
import { inTurn, isNewIn, unsaid } from "./told.ts";
import type { Topic } from "./topics.ts";

/** Sentences for a time that is good, ordinary or hard for a matter, and for any. */
interface Matter {
  readonly good?: readonly string[];
  readonly middle?: readonly string[];
  readonly hard?: readonly string[];
  readonly any?: readonly string[];
  /** What to say of a case of it, by the words that name it: 押金 退租 */
  readonly cases?: Readonly<Record<string, readonly string[]>>;
  /** Of one thing alone: only those hear it who speak of that. */
  readonly special?: readonly string[];
  /** Those that send to the record of whom it is about: nobody hears them who has opened it. */
  readonly elsewhere?: readonly string[];
  /** Those that parents hear before what the record of their child tells. */
  readonly first?: readonly string[];
  /** What pupils hear first who ask about themselves: to children no chart tells of love, work and money. */
  readonly young?: readonly string[];
  /** Whether no time decides it, but others do, or chance: what holds at any time is said first. */
  readonly undecided?: boolean;
  /** Whether nobody waits years for it. */
  readonly soon?: boolean;
  /** Whether the chart tells of it, and alike at all times. */
  readonly timeless?: boolean;
  /** Whether these are the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
  /** Whether it is about somebody else, like a child, of whom the next questions are too. */
  readonly other?: boolean;
  /** Whether it weighs so heavily that nothing else is offered after it, and no model asked. */
  readonly grave?: boolean;
}

const matters = matterSentences as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

/** What there is to say to 事业/跳槽, if it is anything but what the chart tells. */
export const matterOf = ({ topic, matter = "" }: About): Matter | undefined => matters[topic]?.[matter];

/** The sentence that answers the matter of a question at a time that stands so, if there is one. */
export function sentenceAt(talk: Talk, place: Place): string {
  const { good = [], middle = [], hard = [] } = matterOf(talk) ?? {};
  const fitting = isUpper(place) ? good : isLower(place) ? hard : middle;
  return fitting.find((sentence) => isNewIn(talk.told, sentence)) ?? inTurn(fitting, talk.told);
}

/** How much of a text is these words, which stand between spaces. */
const lengthIn = (text: string, words: string): number =>
  words.split(" ").reduce((sum, word) => sum + (text.includes(word) ? word.length : 0), 0);

/** What there is to say of the case that a question names, and then of those that the story named before, in turn. */
function casesIn({ question, story = "", ...about }: Talk): string[] {
  const { cases = {} } = matterOf(about) ?? {};
  return Object.entries(cases)
    .flatMap(([words, sentences]) => {
      const [now, before] = [lengthIn(question, words), lengthIn(story, words)];
      return now + before > 0 ? sentences.map((sentence, turn) => ({ sentence, turn, now, before })) : [];
    })
    .sort((one, other) => other.now - one.now || one.turn - other.turn || other.before - one.before)
    .map(({ sentence }) => sentence);
}

/** To give nobody money is worth saying again. */
const WARNING = /骗局/;

/** What there is to say of the very case that is spoken of, if it has not been said, or warns. */
export function sentenceOfCase(talk: Talk): string {
  const [first = "", ...others] = casesIn(talk);
  if (!WARNING.test(first)) return unsaid(talk.told, first, ...others);
  return inTurn([first, ...others.filter((sentence) => WARNING.test(sentence))], talk.told);
}

/** What a question names itself, whether it has been said or not. */
export const sentenceNamed = (talk: Talk): string => casesIn({ ...talk, story: "" })[0] ?? "";

/** What holds for the matter of a question at any time, and before it for its case. */
export const sentenceAlways = (talk: Talk): string =>
  sentenceOfCase(talk) || inTurn(matterOf(talk)?.any ?? [], talk.told);

/** All that holds at any time. */
export const allWordings = (): readonly string[] =>
  Object.values(matters)
    .flatMap((ofTopic) => Object.values(ofTopic))
    .flatMap(({ any = [], special = [] }) => [...any, ...special]);
