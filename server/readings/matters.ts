import matterSentences from "./data/matters.json" with { type: "json" };
import { isLower, isUpper, type Place } from "./moments.ts";
import { type About, isNewIn, type Talk, wordingOf } from "./Talk.ts";
import type { Topic } from "./topics.ts";

/** Sentences for a time that is good, ordinary or hard for a matter, and for any. */
interface Matter {
  readonly good?: readonly string[];
  readonly middle?: readonly string[];
  readonly hard?: readonly string[];
  readonly any?: readonly string[];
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
  return fitting.find((sentence) => isNewIn(talk.told, sentence)) ?? wordingOf(fitting, talk.told);
}

/** What holds for the matter of a question at any time. */
export const sentenceAlways = (talk: Talk): string => wordingOf(matterOf(talk)?.any ?? [], talk.told);

/** All that holds at any time. */
export const allWordings = (): readonly string[] =>
  Object.values(matters)
    .flatMap((ofTopic) => Object.values(ofTopic))
    .flatMap(({ any = [], special = [] }) => [...any, ...special]);
