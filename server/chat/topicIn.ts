import { SHENSHA_NAMES } from "#engines/bazi/index.ts";
import { dangerIn } from "./dangerIn.ts";
import matterWords from "./data/matters.json" with { type: "json" };
import phrases from "./data/phrases.json" with { type: "json" };
import topicWords from "./data/topics.json" with { type: "json" };
import undertakings from "./data/undertakings.json" with { type: "json" };
import { asksForDate, withoutTime } from "./timeIn.ts";

export type Topic = keyof typeof topicWords | "不懂";

/** Sentences for a time that is good or hard for a matter, and for any. */
interface Matter {
  readonly words: string;
  readonly good?: readonly string[];
  readonly hard?: readonly string[];
  readonly any: readonly string[];
  /** Whether these are the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
  /** Whether it is about somebody else, like a child, of whom the next questions are too. */
  readonly other?: boolean;
  /** Whether it weighs so heavily that nothing else is offered after it, and no model asked. */
  readonly grave?: boolean;
}

export const matters = matterWords as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

const wordsIn = (text: string) => text.split(" ").filter(Boolean);

/** Names that are known from elsewhere. 桃花 is asked about as love. */
const names: { readonly [Name in Topic]?: readonly string[] } = {
  神煞: SHENSHA_NAMES.filter((name) => name !== "桃花"),
  事业: Object.values(phrases.jobs).flatMap(wordsIn),
};

const topics = Object.entries(topicWords).map(([topic, text]) => {
  const name = topic as Topic;
  return { name, words: [...wordsIn(text), ...(names[name] ?? [])] };
});
/** The longer ones first, so that none leaves a rest of another. */
const allWords = topics.flatMap(({ words }) => words).sort((one, other) => other.length - one.length);

export const PARTS_OF_LIFE: readonly Topic[] = ["事业", "财富", "感情", "学业"];
const partsOfLife = topics.filter(({ name }) => PARTS_OF_LIFE.includes(name));

/** How many characters of a text are covered by any of these words. */
function covered(text: string, words: readonly string[]): number {
  const places = new Set<number>();
  for (const word of words)
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1))
      for (let i = 0; i < word.length; i++) places.add(at + i);
  return places.size;
}

/** 想死你了 has words of 危急, and is none. */
const harmless = topics.filter(({ name }) => name !== "危急");

const wordsOf = (topic: Topic) => topics.find(({ name }) => name === topic)?.words ?? [];

/** The entry whose words cover most of a text; of equals the earlier one. */
function closest<Entry extends { readonly words: readonly string[] }>(text: string, entries: readonly Entry[]) {
  let most = 0;
  let found: Entry | undefined;
  for (const entry of entries) {
    const characters = covered(text, entry.words);
    if (characters > most) [most, found] = [characters, entry];
  }
  return found;
}

/** 她属龙 and 跟属狗的合吗 ask about two people, not about a year. */
const TWO_ANIMALS = /[他她]属[^什哪]|[和跟]属.*[合配]/;

export function topicIn(text: string): Topic | undefined {
  if (dangerIn(text) !== undefined) return "危急";
  if (TWO_ANIMALS.test(text)) return "感情";
  if (asksForDate(text)) return "择日";
  // 怎么早不说 greets nobody.
  const isGreeting = covered(text, wordsOf("问候")) * 2 >= text.length;
  const found = closest(text, isGreeting ? harmless : harmless.filter(({ name }) => name !== "问候"));
  // 工作不顺 is about work.
  return ((found?.name === "运势" && closest(text, partsOfLife)) || found)?.name;
}

/** What a question is about within its topic; `isTheirs` when no child is meant but the person themselves. */
export function matterIn(text: string, topic: Topic, isTheirs = false): string | undefined {
  if (topic === "危急") return dangerIn(text);
  // What a day is chosen for, the particular before the general.
  if (topic === "择日")
    return Object.entries(undertakings).find(([, { words }]) =>
      wordsIn(words).some((word) => text.includes(word)),
    )?.[0];
  const ofTopic = Object.entries(matters[topic] ?? {})
    .filter(([, { other }]) => !(isTheirs && other))
    .map(([name, { words, grave }]) => ({ name, words: wordsIn(words), grave }));
  // One grave word outweighs all others.
  const grave = ofTopic.filter((matter) => matter.grave);
  return (closest(text, grave) ?? closest(text, ofTopic))?.name;
}

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = ({ topic, matter = "" }: { readonly topic: Topic; readonly matter?: string | undefined }) =>
  topic === "危急" || matters[topic]?.[matter]?.grave === true;

/** Without a topic these still ask how things stand. */
export const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;

/** Words that ask without saying what about. */
const EMPTY =
  /怎么样|如何|好不好|大概|比较|到底|究竟|其实|然后|现在|一[下点些个]|[我你您他她它自己帮给请问想看算说讲觉得的了吗呢啊吧呀嘛么嗯呃和那这还也都就又再最太很会能要应该可以是不有没怎样为什哪个几年月份时候点些好坏行到成整体情况]/g;

/** How many characters of a question are about something that is not known here. */
export const unknownIn = (text: string): number =>
  allWords
    .filter((word) => text.includes(word))
    .reduce((rest, word) => rest.replaceAll(word, ""), withoutTime(text))
    .replace(OPEN, "")
    .replace(EMPTY, "").length;

/** Nothing is guessed of a question that is mostly about something else: 公司年会抽奖能中吗 */
export const isAside = (text: string, topic: Topic): boolean => unknownIn(text) > covered(text, wordsOf(topic));
