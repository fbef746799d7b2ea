import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import suggestions from "../data/suggestions.json" with { type: "json" };
import { bare, inPlainWords } from "./bare.ts";
import { withoutBirths } from "./births.ts";
import { dangerIn, isCryIn, isGrave, isUrgent, isWorrying } from "./danger.ts";
import { bothDays, choiceIn, dayMeant, OF_DAYS } from "./dayMeant.ts";
import { type Course, type HeardTurn, hear, topicsIn } from "./hear.ts";
import { isAsking } from "./isAsking.ts";
import { isOpen } from "./isOpen.ts";
import { listenClosely } from "./listenClosely.ts";
import { matterIn } from "./matterIn.ts";
import { putRight } from "./putRight.ts";
import { ASIDE, CLOSED, IN_DANGER } from "./signs.ts";
import { timeMeant } from "./timeMeant.ts";
import type { Understood } from "./Understood.ts";
import { MEN, speaksOfSelf, WOMEN, whoseMeant } from "./whoseMeant.ts";

/** 多谢师兄！咁我几时讲好 asks something. */
const THANKS =
  /^[^？?，,。我他她说小]{0,8}(?:谢|感恩)[谢了]?(?:你|您|师兄|老师|大师|先生|[啦了哈呀啊哦])*[^\p{L}\p{N}]+(?=.{4})/u;
function withoutThanks(text: string): string {
  const rest = text.replace(THANKS, "");
  return isAsking(rest) ? rest : text;
}

/** What is said, heard after what was asked before it. */
interface Said {
  readonly text: string;
  readonly heard: HeardTurn;
  readonly last: Understood | undefined;
  readonly now: number;
  readonly firstYear: number;
}

const OFFERED: ReadonlySet<string> = new Set(Object.values(suggestions).flat());
/**
 * A question that was offered to tap means what it says, whoever was spoken of before. With 他 it is offered about whose
 * record is open; but after 我儿子 he is the son.
 */
function isOffered(question: string, last: Understood | undefined): boolean {
  const [pronoun] = /[他她]/.exec(question) ?? [];
  const who = last?.whose ?? last?.who;
  const isThem = pronoun !== undefined && who !== undefined && !(pronoun === "他" ? WOMEN : MEN).test(who);
  return !isThem && OFFERED.has(question.replace(/[他她]/g, "我"));
}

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
  const spoken = before && (isGrave(before) || !isOffered(question, openIn(before))) ? before : undefined;
  const words = withoutBirths(question, now);
  const { text, last } = putRight(withoutThanks(words), spoken, openIn(spoken));
  const plain = inPlainWords(text, now);
  const closely = listenClosely(words);
  const alone = closely(hear(bare(words)));
  const heard = closely(heardIn(bare(text), last, isOpen(plain)));
  const said: Said = { text: plain, heard, last, now, firstYear };
  const [likeliest = "不懂", ...others] = topicsIn(heard).filter((topic) => !IN_DANGER.includes(topic));
  const danger = dangerIn(heard, alone, last, plain, words);
  // The next answer after a cry is careful, and the one after that, too.
  const isCry = danger ? last?.isCry || isCryIn(alone) : last?.topic === "危急" && last.isCry;
  const meant = danger ? { ...danger, before: openIn(last) } : meantAs(likeliest, said);
  const choice = choiceIn(last);
  const whole = {
    ...{ ...meant, course: heard.course, story: storyOf(meant, question, openIn(last)) },
    ...(choice && { choice }),
    ...(isCry && { isCry }),
    ...(isWorrying(heard, alone, meant, last) && { isWorrying: true }),
    ...(isUrgent(heard, alone, meant, last, plain) && { isUrgent: true }),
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

/** 我是问财运, but not 我问她是谁，她不肯说 */
const CORRECTING = /^(?!我问[问了过一下]*[他她])(?:不是?)?我(?:是|想|要)?问(?!的?是?我)/;
/** 没有想不开，就是不想看见她: whoever was wrongly taken for somebody in danger may say so. */
const DENYING =
  /^[你您]?(?:没听懂|没明白|听错|误会)|^我?(?:真的?)?(?:没有?|不是)(?:要|想|会)?(?:想不开|寻死|自杀|家暴)/;

/** What a text says after what was said before it, unless it puts that right or begins something new. */
function heardIn(text: string, last: Understood | undefined, isOpen: boolean): HeardTurn {
  const alone = hear(text);
  const [topic = "不懂"] = topicsIn(alone);
  const putsRight = CORRECTING.test(text) || (last?.topic === "危急" && !last.isCry && DENYING.test(text));
  if (putsRight && !CLOSED.includes(topic) && isSure(topic, alone)) return alone;
  const inTalk = hear(text, last?.course);
  const isNew = last && !isGrave(last) && !isOpen && beginsAnew(text, topic, alone, openIn(last));
  return isNew ? { ...alone, course: halfOf(inTalk.course, alone.course) } : inTalk;
}

/** So likely the words of a question are about something by themselves, and so many times likelier than about what was open. */
const ASKED = { share: 0.6, likelier: 100 };
/** Whoever only tells something mostly goes on. */
const TOLD = { share: 0.97, likelier: 1000 };
/** 晚上老是失眠怎么办 after 今年财运怎么样, but not 哪个月最好, which may be asked of anything. */
function beginsAnew(text: string, topic: Topic, { topics }: HeardTurn, open: Understood | undefined): boolean {
  const [share, shareOfOpen] = [topics.get(topic) ?? 0, (open && topics.get(open.topic)) ?? 0];
  const least = isAsking(text) ? ASKED : TOLD;
  return ![...CLOSED, "运势"].includes(topic) && share >= least.share && share >= least.likelier * shareOfOpen;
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
