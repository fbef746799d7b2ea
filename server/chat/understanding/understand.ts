import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import suggestions from "../data/suggestions.json" with { type: "json" };
import { bare, inPlainWords } from "./bare.ts";
import { withoutBirths } from "./births.ts";
import { dangerIn, isCryIn, isGrave, isUrgent, isWorrying } from "./danger.ts";
import { bothDays, choiceIn, dayMeant, OF_DAYS } from "./dayMeant.ts";
import { type Heard, hear, topicsIn } from "./hear.ts";
import { isOpen } from "./isOpen.ts";
import { matterIn } from "./matterIn.ts";
import { ASIDE, CLOSED, IN_DANGER } from "./signs.ts";
import { timeMeant } from "./timeMeant.ts";
import type { Understood } from "./Understood.ts";
import { speaksOfSelf, whoseMeant } from "./whoseMeant.ts";

/** What is said, heard after what was asked before it. */
interface Said {
  readonly text: string;
  readonly heard: Heard;
  readonly last: Understood | undefined;
  readonly now: number;
  readonly firstYear: number;
}

const OFFERED: ReadonlySet<string> = new Set(Object.values(suggestions).flat());
/** A question that was offered to tap means what it says, whoever was spoken of before. */
const isOffered = (question: string): boolean => OFFERED.has(question.replace(/[他她]/g, "我"));

/**
 * Reads a question in simplified characters after the last one: whether somebody is in danger, else its topic in the
 * course of the talk, its matter, whose luck it is about, and which time. `firstYear` is the year in which somebody counts
 * as one year old.
 */
export function understand(
  question: string,
  before: Understood | undefined,
  now: number,
  firstYear: number,
): Understood {
  const chosen = before?.either?.find((meant) => question === asChosen(meant));
  if (chosen) return chosen;
  const last = before && (isGrave(before) || !isOffered(question)) ? before : undefined;
  const text = withoutBirths(question, now);
  const alone = hear(bare(text));
  const heard = heardIn(bare(text), last);
  const said: Said = { text: inPlainWords(text, now), heard, last, now, firstYear };
  const [likeliest = "不懂", ...others] = topicsIn(heard).filter((topic) => !IN_DANGER.includes(topic));
  const danger = dangerIn(heard, alone, last, said.text);
  const isCry = danger && (last?.isCry || isCryIn(alone));
  const meant = danger ? { ...danger, ...(isCry && { isCry }), before: openIn(last) } : meantAs(likeliest, said);
  const choice = choiceIn(last);
  const whole = {
    ...{ ...meant, course: heard.course, story: storyOf(meant, question, openIn(last)) },
    ...(choice && { choice }),
    ...(isWorrying(heard, alone, meant, last) && { isWorrying: true }),
    ...(isUrgent(heard, alone, meant, last, said.text) && { isUrgent: true }),
  };
  // Whoever tells of tears at night is not asked whether it is about their health.
  const isClear = isGrave(whole) || isSure(likeliest, heard);
  const either = isClear ? [] : [likeliest, ...others].filter((topic) => !CLOSED.includes(topic)).slice(0, 2);
  return either.length < 2
    ? whole
    : { ...whole, either: either.map((topic) => ({ ...whole, ...clearlyMeantAs(topic, said), said: question })) };
}

/** From this share on the words of a question tell its topic by themselves. */
const CLEAR = 0.75;

/** What a question clearly asks by itself, if that is anything else than what it was taken for in the talk. */
export function meantAlone(
  question: string,
  asked: Understood,
  now: number,
  firstYear: number,
): Understood | undefined {
  const { topics } = hear(bare(withoutBirths(question, now)));
  const meant = understand(question, undefined, now, firstYear);
  const isClear = !CLOSED.includes(meant.topic) && (topics.get(meant.topic) ?? 0) >= CLEAR;
  const isOther = meant.topic !== asked.topic || meant.matter !== asked.matter;
  return isClear && isOther ? { ...meant, whose: asked.whose } : undefined;
}

/** 不是搬家，我是问开业 */
const REFUSED = /^不(?:是|问)[^我]{1,6}(?=我(?:是|想|要)?问)/;
const CORRECTING = /^(?:不是?)?我(?:是|想|要)?问(?!的?是?我)|^(?:事业|感情|财运|学业|运势)$/;
/** 没有想不开，就是不想看见她: whoever was wrongly taken for somebody in danger may say so. */
const DENYING =
  /^[你您]?(?:没听懂|没明白|听错|误会)|^我?(?:真的?)?(?:没有?|不是)(?:要|想|会)?(?:想不开|寻死|自杀|家暴)/;

/** What a text says after what was said before it, unless it puts right what was misunderstood. */
function heardIn(text: string, last: Understood | undefined): Heard {
  const meant = text.replace(REFUSED, "");
  const isCorrecting = CORRECTING.test(meant) || (last?.topic === "危急" && !last.isCry && DENYING.test(meant));
  const anew = isCorrecting ? hear(meant) : undefined;
  const [topic = "不懂"] = anew ? topicsIn(anew) : [];
  return anew && !CLOSED.includes(topic) && isSure(topic, anew) ? anew : hear(meant, last?.course);
}

/** Where no topic is as likely as this it is asked which one is meant. */
const SURE = 0.4;
/** Small talk is answered without asking back. */
const isSure = (topic: Topic, { topics }: Heard): boolean => ASIDE.includes(topic) || (topics.get(topic) ?? 0) >= SURE;

/** As somebody says which topic was meant. */
export const asChosen = ({ topic }: Understood): string => `我问的是${topic}`;

/** What one can go on with: thanks do not end it. */
const openIn = (last: Understood | undefined): Understood | undefined =>
  last && CLOSED.includes(last.topic) ? last.before : last;

/** The last sentences of a story say enough. */
const STORY = 200;

/** What has been said of the matter of a question, if the talk was about it. */
function storyOf({ topic, matter }: Understood, question: string, open: Understood | undefined): string {
  const before = open?.topic === topic && open.matter === matter ? open.story : "";
  return `${before}\n${question}`.slice(-STORY);
}

/** What is meant if it is about this topic. */
function meantAs(topic: Topic, said: Said): Understood {
  const { text, heard, last, now, firstYear } = said;
  const open = openIn(last);
  const isAside = CLOSED.includes(topic);
  // 那十月中旬呢 names no other matter.
  const stays = topic === open?.topic && isOpen(text);
  const matter = stays ? open.matter : matterIn(topic, heard, isAside ? last : open).matter;
  if (isAside) return { topic, matter, before: open };
  // After the colours of a day 那2号呢 is for the same as that day.
  const before = topic === "择日" && open?.topic !== topic ? (choiceIn(last) ?? open) : open;
  const { time, orTime, kept } = timeMeant(text, { topic, matter }, before, now, firstYear);
  const { whose, who } = whoseMeant(text, { topic, matter }, open ?? {});
  const isSelf = !whose && speaksOfSelf(text);
  const spoken = time ? { time } : dayMeant(text, topic, { last, open, kept });
  return {
    ...{ ...atAnotherTime({ topic, matter }, text, time !== undefined), ...spoken, orTime, isSelf, whose, who },
    ...(topic === "择日" && bothDays(text, open)),
    ...(topic === "健康" && { time: undefined }),
  };
}

/** Where even the topic was unclear, a matter that the words hardly tell of is none. */
function clearlyMeantAs(topic: Topic, said: Said): Understood {
  const { certainty } = matterIn(topic, said.heard, openIn(said.last));
  return { ...meantAs(topic, said), ...(certainty < SURE && { matter: undefined }) };
}

/** What no time changes. */
const UNCHANGING: readonly Topic[] = ["性格", "格局", "强弱", "十神", "神煞", "古籍", "生辰"];

/** 那明年呢 after 我是什么性格 asks how things will go, and after 我适合什么行业 how work will. */
function atAnotherTime({ topic, matter }: Understood, text: string, isTimed: boolean): Understood {
  if (!isTimed || !isOpen(text) || OF_DAYS.includes(topic)) return { topic, matter };
  if (UNCHANGING.includes(topic)) return { topic: "运势" };
  return { topic, matter: matterOf({ topic, matter })?.timeless ? undefined : matter };
}
