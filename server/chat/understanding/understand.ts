import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import { bare, inPlainWords } from "./bare.ts";
import { withoutBirths } from "./births.ts";
import { dangerIn, isGrave, isUrgent, isWorrying } from "./danger.ts";
import { bothDays, choiceIn, dayMeant, OF_DAYS } from "./dayMeant.ts";
import { type Course, type HeardTurn, hear, topicsIn } from "./hear.ts";
import { isOpen } from "./isOpen.ts";
import { listenClosely } from "./listenClosely.ts";
import { matterIn } from "./matterIn.ts";
import { ASIDE, CLOSED, IN_DANGER } from "./signs.ts";
import { timeMeant } from "./timeMeant.ts";
import type { Understood } from "./Understood.ts";
import { speaksOfSelf, whoseMeant } from "./whoseMeant.ts";

/** What is said, heard after what was asked before it. */
interface Said {
  readonly text: string;
  readonly heard: HeardTurn;
  readonly last: Understood | undefined;
  readonly now: number;
  readonly firstYear: number;
}

/**
 * Reads a question in simplified characters after the last one: whether somebody is in danger, else its topic in the
 * course of the talk, its matter, whose luck it is about, and which time. `firstYear` is the year in which somebody counts
 * as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const chosen = last?.either?.find((meant) => question === asChosen(meant));
  if (chosen) return chosen;
  const text = withoutBirths(question, now);
  const plain = inPlainWords(text, now);
  const alone = hear(bare(text));
  const heard = listenClosely(text, heardIn(bare(text), last, isOpen(plain)));
  const said: Said = { text: plain, heard, last, now, firstYear };
  const [likeliest = "不懂", ...others] = topicsIn(heard).filter((topic) => !IN_DANGER.includes(topic));
  const danger = dangerIn(heard, last, isOpen(plain));
  const meant = danger ? { ...danger, before: openIn(last) } : meantAs(likeliest, said);
  const choice = choiceIn(last);
  const whole = {
    ...{ ...meant, course: heard.course },
    ...(choice && { choice }),
    ...(isWorrying(heard, meant, last) && { isWorrying: true }),
    ...(isUrgent(heard, alone, meant, last) && { isUrgent: true }),
  };
  const isClear = danger || whole.isWorrying || whole.isUrgent || isSure(likeliest, heard);
  const either = isClear ? [] : [likeliest, ...others].filter((topic) => !CLOSED.includes(topic)).slice(0, 2);
  return either.length < 2
    ? whole
    : { ...whole, either: either.map((topic) => ({ ...whole, ...clearlyMeantAs(topic, said), said: question })) };
}

/** 不是搬家，我是问开业 */
const REFUSED = /^不(?:是|问)[^我]{1,6}(?=我(?:是|想|要)?问)/;
const CORRECTING = /^(?:不是?)?我(?:是|想|要)?问(?!的?是?我)|^(?:事业|感情|财运|学业|运势)$/;

/** What a text says after what was said before it, unless it puts that right or begins something new. */
function heardIn(text: string, last: Understood | undefined, isOpen: boolean): HeardTurn {
  const meant = text.replace(REFUSED, "");
  const alone = hear(meant);
  const [topic = "不懂"] = topicsIn(alone);
  if (CORRECTING.test(meant) && !CLOSED.includes(topic) && isSure(topic, alone)) return alone;
  const inTalk = hear(meant, last?.course);
  const isNew = last && !isGrave(last) && !isOpen && beginsAnew(topic, alone, openIn(last));
  return isNew ? { ...alone, course: halfOf(inTalk.course, alone.course) } : inTalk;
}

/** By themselves the words are surely about something, and so many times likelier than about what was open. */
const CLEAR = 0.6;
const LIKELIER = 100;
/** 晚上老是失眠怎么办 after 今年财运怎么样, but not 哪个月最好, which may be asked of anything. */
function beginsAnew(topic: Topic, { topics }: HeardTurn, open: Understood | undefined): boolean {
  const share = topics.get(topic) ?? 0;
  const shareOfOpen = (open && topics.get(open.topic)) ?? 0;
  return ![...CLOSED, "运势"].includes(topic) && share >= CLEAR && share >= LIKELIER * shareOfOpen;
}

/** Something new, with half of what was kept in mind before it. */
const halfOf = (before: Course, { echo, minds }: Course): Course => ({
  echo,
  minds: minds.map((mind, i) => mind.map((value, at) => (value + (before.minds[i]?.[at] ?? 0)) / 2)),
});

/** Where no topic is as likely as this it is asked which one is meant. */
const SURE = 0.4;
/** Small talk is answered without asking back. */
const isSure = (topic: Topic, { topics }: HeardTurn): boolean =>
  ASIDE.includes(topic) || (topics.get(topic) ?? 0) >= SURE;

/** As somebody says which topic was meant. */
export const asChosen = ({ topic }: Understood): string => `我问的是${topic}`;

/** What one can go on with: thanks do not end it. */
const openIn = (last: Understood | undefined): Understood | undefined =>
  last && CLOSED.includes(last.topic) ? last.before : last;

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
