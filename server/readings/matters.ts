import matterTexts from "./data/matters.json" with { type: "json" };
import { isLower, isUpper, type Place, yearAt } from "./moments.ts";
import { isPupil } from "./Person.ts";
import type { About, Talk } from "./Talk.ts";
import { inTurn, isNewIn, unsaid } from "./told.ts";
import type { Topic } from "./topics.ts";

/** What there is to say to a matter that people worry about. */
interface Matter {
  /** Texts for a time that is good, ordinary or hard for it, and for any. */
  readonly good?: readonly string[];
  readonly middle?: readonly string[];
  readonly hard?: readonly string[];
  readonly any?: readonly string[];
  /** What to say of a case of it, by the words that name it: 押金 退租 */
  readonly cases?: Readonly<Record<string, readonly string[]>>;
  /** What pupils hear who ask about themselves: to children no chart tells of love, work and money. */
  readonly young?: readonly string[];
  /** Whether no time decides it, but others do, or chance: what holds at any time is said first. */
  readonly undecided?: boolean;
  /** Whether nobody waits years for it. */
  readonly soon?: boolean;
  /** Whether the chart tells of it, and alike at all times. */
  readonly timeless?: boolean;
  /** Whether a text is the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
  /** Whether it weighs so heavily that nothing else is offered after it, and no model asked. */
  readonly grave?: boolean;
}

const matters = matterTexts as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

/** What there is to say to 事业/跳槽, if it is anything but what the chart tells. */
export const matterOf = ({ topic, matter = "" }: About): Matter | undefined => matters[topic]?.[matter];

/** The text for a time that stands so, if there is one. */
export function textAt(talk: Talk, place: Place): string {
  const { good = [], middle = [], hard = [] } = matterOf(talk) ?? {};
  const fitting = isUpper(place) ? good : isLower(place) ? hard : middle;
  return fitting.find((text) => isNewIn(talk.told, text)) ?? inTurn(fitting, talk.told);
}

/** How much of a text is these words, which stand between spaces. */
const lengthIn = (text: string, words: string): number =>
  words.split(" ").reduce((sum, word) => sum + (text.includes(word) ? word.length : 0), 0);

/** What there is to say of the cases that somebody names: of each the first text, then the others. */
const casesIn = (said: string, about: About): string[] =>
  Object.entries(matterOf(about)?.cases ?? {})
    .flatMap(([words, texts]) => texts.map((text, turn) => ({ text, turn, named: lengthIn(said, words) })))
    .filter(({ named }) => named > 0)
    .sort((one, other) => one.turn - other.turn || other.named - one.named)
    .map(({ text }) => text);

/** To give a cheat no money, and to bet no more, is worth saying again. */
export const isWarning = (text: string): boolean => /骗局|反诈|赌/.test(text);

/**
 * What is new of the cases that a question names, and then of those that the story named before. Whoever has heard all of
 * it is warned again, if there was a warning.
 */
export function textOfCase(talk: Talk): string {
  const named = [...casesIn(talk.question, talk), ...casesIn(talk.story ?? "", talk)];
  const warnings = named.some(isWarning) ? [...named, ...(matterOf(talk)?.any ?? [])].filter(isWarning) : [];
  return unsaid(talk.told, ...named) || inTurn(warnings, talk.told);
}

/** Whether pupils ask about themselves where there is something to say to them. */
export const isToPupil = (talk: Talk): boolean =>
  matterOf(talk)?.young !== undefined && isPupil(talk.person, yearAt(talk.now));

/** The text that fits: of the case that is named, or else the one that was told longest ago. */
export function textFor(talk: Talk): string {
  const { any = [], young } = matterOf(talk) ?? matterOf({ topic: talk.topic }) ?? {};
  if (young && isToPupil(talk)) return inTurn(young, talk.told);
  const [again] = casesIn(talk.question, talk);
  return textOfCase(talk) || again || inTurn(any, talk.told);
}
