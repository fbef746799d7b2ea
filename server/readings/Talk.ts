import type { AskedTime } from "./moments.ts";
import type { Person } from "./Person.ts";
import type { Topic } from "./topics.ts";

/** What somebody wants to know. */
export interface Asked {
  readonly topic: Topic;
  /** 跳槽, 买房 */
  readonly matter?: string | undefined;
  readonly time?: AskedTime | undefined;
  /** The second one of 三月和四月哪个月好. */
  readonly orTime?: AskedTime | undefined;
  /** What has been said of the same matter, with this question at the end. */
  readonly story?: string | undefined;
}

/** What a question is about: 事业, or 事业/跳槽 */
export type About = Pick<Asked, "topic" | "matter">;

/** A question, about whom it is, and what has been said before it. */
export interface Talk extends Asked {
  /** In simplified characters, for the names in it: 华盖, 天府. What is asked of them, the matter says. */
  readonly question: string;
  readonly person: Person;
  /** The last ten questions and answers, the newest at the end. */
  readonly told: string;
  readonly now: number;
}

export interface Table {
  readonly head: readonly string[];
  readonly rows: readonly (readonly string[])[];
}

export interface Quotation {
  readonly text: string;
  /** 《三命通会》论十干 */
  readonly source: string;
}

/** In two where it takes breath, of which a report has the first as its heading. */
type Lead = string | readonly [heading: string, more: string];

export const inOne = (lead: Lead): string => [lead].flat().join("");

/** The first one answers; the others add to it. */
export type Sentences = readonly [lead: Lead, ...rest: string[]];

/** What there is to say to a question, in simplified characters. */
export interface Found {
  /** The sentence that answers it. */
  readonly lead: Lead;
  /** What adds to it, each of a sentence or more, or empty. */
  readonly rest?: readonly string[];
  /** Before the rest. */
  readonly quotations?: readonly Quotation[];
  /** After the rest. */
  readonly table?: Table;
  /** The thinking, a short sentence each. */
  readonly steps?: readonly string[];
  /** What a model is given: 日主：癸水，弱（12分） */
  readonly facts?: readonly string[];
  /** To go on with. */
  readonly questions?: readonly string[];
}

/** With another sentence as the answer, before what there was to say. */
export const ledBy = (lead: string, found: Found): Found =>
  lead ? { ...found, lead, rest: [inOne(found.lead), ...(found.rest ?? [])] } : found;

export type Reading = (talk: Talk) => Found;

/** What is told of a topic, by its matters; the nameless one is for all others. */
export interface Readings {
  readonly "": Reading;
  readonly [matter: string]: Reading;
}

/** What the answers of a topic are made of, and what they rest on. */
interface Basis<Known> extends Pick<Found, "steps" | "facts"> {
  readonly known: Known;
}

/** For a topic whose answers are all made of the same: each matter then needs its sentences alone. */
export const tellingFrom =
  <Known>(basisOf: (talk: Talk) => Basis<Known>) =>
  (sentencesOn: (known: Known) => Sentences): Reading =>
  (talk) => {
    const { known, ...basis } = basisOf(talk);
    const [lead, ...rest] = sentencesOn(known);
    return { lead, rest, ...basis };
  };

/** The values of a wording by their places, such as @时. */
type Values = Readonly<Record<string, string>>;

export const PLACES = /@[时事]?/;

export const filled = (wording: string, values: Values): string =>
  wording.replace(new RegExp(PLACES, "g"), (place) => values[place] ?? place);

/** 一、二和三 */
export const listed = (items: readonly (string | number)[]): string =>
  items.length < 2 ? items.join("") : `${items.slice(0, -1).join("、")}和${items.at(-1)}`;

const WHETHER = /[吗嘛么不没][^一-龥]*$|(.)[您你他她它]?不\1|[能是会可]否|有没有|还是/;

/** 该不该辞职, 还他不还, 能升职吗 and 走还是留, but not 怎么才能升职 */
export const asksWhether = (question: string): boolean =>
  WHETHER.test(question) && !/怎|什么|为啥|如何|哪|谁|多[少久]/.test(question);

/** 那是好的还是不好的 */
export const asksWhetherGood = (question: string): boolean =>
  /好不好|好吗|好的?还是|[是算]好|是不是不?好|吉还是凶/.test(question);

/** 那它好不好 goes on with what the last answer began with, but not 我命里有没有孤鸾. */
export const goingOn = (talk: Talk): Talk => ({
  ...talk,
  question: /[命盘]|八字/.test(talk.question) ? "" : ([...talk.told.matchAll(/\*\*([^*]+)\*\*/g)].at(-1)?.[1] ?? ""),
});

/** Which of these names stand in a question, in its order; of 合 and 三合 only the longer one. */
export function namedIn<Name extends string>({ question }: Talk, names: readonly Name[]): Name[] {
  const found = names.filter((name) => question.includes(name));
  return found
    .filter((name) => !found.some((longer) => longer !== name && longer.includes(name)))
    .sort((one, other) => question.indexOf(one) - question.indexOf(other));
}
