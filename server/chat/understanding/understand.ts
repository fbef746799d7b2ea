import { matterOf } from "../../readings/matters.ts";
import type { AskedTime } from "../../readings/moments.ts";
import type { Asked } from "../../readings/Talk.ts";
import type { Topic } from "../../readings/topics.ts";
import { bare, inPlainWords } from "./bare.ts";
import { type Alarm, isViolent } from "./danger.ts";
import { isOpen } from "./isOpen.ts";
import { answered } from "./likelyTopics.ts";
import { CLASH, listen, PARTS_OF_LIFE, type Said } from "./listen.ts";
import { CLOSED, IN_DANGER } from "./signs.ts";
import { leavesInDistress, stillInDanger, wellAgain } from "./stillInDanger.ts";
import { withoutTime } from "./timeIn.ts";
import type { Understood } from "./Understood.ts";
import { WITH_SOMEBODY } from "./whoseIn.ts";

/**
 * Reads a question in simplified characters. What it leaves out stands in the last one. `firstYear` is the year in which
 * somebody counts as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const said = listen(bare(question), inPlainWords(question, now), last, now, firstYear);
  const meant =
    onlyScolds(said) ??
    wellAgain(said) ??
    inDanger(said) ??
    stillInDanger(said) ??
    whatToMind(said) ??
    betterOfBoth(said) ??
    aboutSomebodyElse(said) ??
    besideTheTalk(said) ??
    atAnotherTime(said) ??
    aboutItsTopic(said);
  const isInDanger = IN_DANGER.includes(meant.topic) && !meant.isDoubtful;
  const danger = isInDanger ? [meant.topic, meant.matter].filter(Boolean).join("/") : undefined;
  const course = answered(danger, said.course);
  // Whoever tells more of an emergency hears what helps there, and nothing beside it.
  if (meant === last && last.topic === "急救") return { ...last, course };
  const isHidden = said.alarm.isHint && SMALL_TALK.includes(meant.topic);
  const isWorrying = said.alarm.isWorrying || isHidden || wasWorrying(last) || leavesInDistress(said);
  const choice = choiceIn(last);
  return { ...meant, course, ...(choice && { choice }), ...(isWorrying && { isWorrying }) };
}

/** Whoever was perhaps taken wrong hears once more who listens. */
const wasWorrying = (last: Understood | undefined) => last?.topic === "危急" && last.isDoubtful === true;

/** Whoever asks for nothing loses nothing by hearing who listens. */
const SMALL_TALK: readonly Topic[] = ["问候", "不懂"];

/** 没动过手，就是骂, but neither 就是推了我一下 nor 就是骂我，我想死 */
const ONLY_SCOLDS =
  /^[他她从来也倒还]*没有?(打|动)[过手我人]*(就是|只是|只|就)?[老爱会喜欢天]*(骂|凶|吼|吵)[我人架了几两句而已]*$/;

/** Whoever was taken to be beaten, and says that there are only words, hears of a quarrel and who listens. */
function onlyScolds({ text, last, isSelf }: Said): Understood | undefined {
  if (!last || !ONLY_SCOLDS.test(text)) return undefined;
  if (last.topic === "感情") return last;
  const wasDoubtful = last.matter === "家暴" && last.isDoubtful;
  return wasDoubtful ? { topic: "感情", matter: "争吵", isSelf, isWorrying: true } : undefined;
}

/** Whoever is in danger hears of nothing else. */
function inDanger({ written, alarm, last, isSelf, before }: Said): Understood | undefined {
  const { topic, matter, isSure } = alarm;
  const both = whoNeedsBoth(alarm, last);
  if (both) return { topic: "危急", matter: both, isSelf, before };
  // 它吐了 is said of the dog.
  if (topic === "急救" && last?.matter === "宠物看病" && !/[我他她人孩]/.test(written)) return last;
  // 用水泼了 更大了 after a fire is heard as harm to somebody.
  if (topic === "危急" && last?.topic === "急救" && !isSure && isViolent(alarm)) return last;
  // After 我心慌 it is no guess that 胸口闷 needs help.
  const wasIll = topic === "急救" && last?.topic === "健康";
  const isDoubtful = alarm.isDoubtful && last?.topic !== topic && !wasIll;
  const isVague = topic === "急救" ? !isSure || SIGNS.includes(matter) : !isSure && !WOUNDED.includes(matter);
  const isKnown = isVague && last?.topic === topic;
  return topic && { topic, matter: isKnown ? last?.matter : matter, isSelf, before, isDoubtful };
}

/** Whoever says so needs an ambulance, whatever was told before. */
const WOUNDED = ["重伤", "救命"];

/** They may come of anything: 脸紫了 changes nothing of what helps somebody who has choked. */
const SIGNS = ["", "喘气", "腹痛"];

/** 我流了好多血 after 我老公打我, or 是他打的 after a wound: an ambulance alone does not help them. */
function whoNeedsBoth(alarm: Alarm, last: Understood | undefined): string | undefined {
  const isWounded = alarm.topic === "急救" || WOUNDED.includes(alarm.matter);
  if (isWounded && last?.topic === "危急" && !last.isDoubtful) return isViolent(last) ? "重伤" : "救命";
  return alarm.topic === "危急" && alarm.isSure && last?.topic === "急救" && isViolent(alarm) ? "重伤" : undefined;
}

const WHY = /^[那这]?是?为什么([这那]么.|.{1,2}这个|是[^我你他她]{1,6})?[呢啊]?$/;
/** 怎么会这样 and 你为什么这么说, but neither 为什么是我 nor 为什么明年好 */
const WHY_SO = /^[那你]?(为什么|怎么会)(?!.*[我他她])/;
/** Whoever asks only this wants to know how the last answer came about. */
export function asksWhy(question: string): boolean {
  const text = question.replace(/[？?]/g, "");
  return WHY.test(text) || (WHY_SO.test(text) && withoutTime(text) === text && isOpen(text));
}

/** These lists tell neither what to mind nor anything about 我老公. */
const ALMANAC: readonly Topic[] = ["择日", "时辰", "方位", "古籍"];

/** 还要注意什么 after a list of days */
function whatToMind({ text, before }: Said): Understood | undefined {
  const isAsked = text.includes("注意") && isOpen(text) && before && ALMANAC.includes(before.topic);
  return isAsked ? { topic: "运势", matter: "留意" } : undefined;
}

/** 那我老公呢, 我问的是我自己 */
function aboutSomebodyElse(said: Said): Understood | undefined {
  const { isOnlyWho, named, pronoun, time, before } = said;
  if (!isOnlyWho) return undefined;
  const whose = named ?? (pronoun && (othersBefore(said)?.whose ?? pronoun));
  const { whole = false, other = false } = (before && matterOf(before)) ?? {};
  // Advice for a quarrel with one is none for another.
  const isSame = before && !ALMANAC.includes(before.topic) && (!whole || other);
  if (isSame) return { ...before, time: time ?? before.time, whose, isSelf: !whose };
  return whose ? { topic: "运势", time, whose } : undefined;
}

/** 怎么发财 asks for a way and 会分手吗 whether, not for the years just named. */
const timeKept = (text: string, time: AskedTime | undefined): AskedTime | undefined =>
  text.startsWith("怎么") || (time?.unit === "years" && text.endsWith("吗")) ? undefined : time;

function besideTheTalk({ topic, matter, isSelf, before }: Said): Understood | undefined {
  return CLOSED.includes(topic) ? { topic, matter, isSelf, before } : undefined;
}

/** Whether a matter is answered alike at all times. */
function isTimeless(asked: Asked): boolean {
  const { whole, timeless } = matterOf(asked) ?? {};
  return whole === true || timeless === true;
}

/** Whether a matter is somebody else's, like a child's. */
const isOfOther = (asked: Asked): boolean => matterOf(asked)?.other === true;

/** Of whom the talk was. Whoever says 我 speaks of nobody else any longer. */
const othersBefore = ({ text, before }: Said) =>
  text.includes("我") || WITH_SOMEBODY.includes(before?.matter ?? "") ? undefined : before;

/** What is asked within the topic. A child's conduct, and then 那学习呢, is about the child. */
function matterAsked(said: Said): string | undefined {
  const { topic, matter, named, before, goesOn } = said;
  const others = othersBefore(said);
  if (others && !named && isOfOther(others)) {
    if (others.topic === topic) return others.matter;
    if (topic === "学业" && goesOn) return "孩子学习";
  }
  // Whoever is mourned is not missed like the living.
  if (matter === "想念" && before?.matter === "离世") return before.matter;
  // 初八不行吗 says nothing of what the day is for.
  return matter ?? (topic === "择日" && before?.topic === topic ? before.matter : undefined);
}

/** What no time changes. */
const UNCHANGING: readonly Topic[] = ["性格", "格局", "强弱", "十神", "神煞", "古籍", "生辰"];

/** 那明年呢 after 我是什么性格 asks how things will go, and after 我适合什么行业 how work will. */
function atAnotherTime(said: Said): Understood | undefined {
  const { text, topic, matter, time, orTime, isSelf, isSame } = said;
  if (!isSame || !time || !isOpen(text)) return undefined;
  if (UNCHANGING.includes(topic)) return { topic: "运势", time, orTime, isSelf };
  const isAdvice = PARTS_OF_LIFE.includes(topic) && isTimeless({ topic, matter }) && !isOfOther({ topic, matter });
  return isAdvice ? { topic, time, orTime, isSelf } : undefined;
}

/** 她什么时候能脱单 is said of a friend, 他什么时候出现 is not. */
const OF_THEIR_LOVE = /^那?[他她].*(脱单|桃花|婚姻|找到?对象|遇到)/;

function aboutItsTopic(said: Said): Understood {
  const { text, topic, time, orTime, kept, isSelf, isSame, named, pronoun, before, goesOn } = said;
  const matter = matterAsked(said);
  const others = othersBefore(said);
  const { chosen, thatDay } = dayMeant(said, topic);
  const isAlways = isTimeless({ topic, matter });
  // Of love one's own chart tells as well.
  const spokenOf = others?.whose ?? (topic === "感情" && !OF_THEIR_LOVE.test(text) ? undefined : pronoun);
  const whose = named ?? (others?.topic === topic || goesOn || pronoun ? spokenOf : undefined);
  // 我妈天天催婚 asks nothing about her love.
  const isOwn = isAlways && topic === "感情";
  const lastTime = isAlways || chosen?.orTime || UNCHANGING.includes(topic) ? undefined : timeKept(text, kept);
  return {
    ...{ topic, matter, time: topic === "健康" ? undefined : (time ?? thatDay ?? lastTime), orTime, isSelf },
    // 他妈说那天不好 makes the colours of that day nobody else's.
    whose: isOwn ? undefined : chosen ? named : whose,
    before: chosen ?? (isSame ? before?.before : undefined),
  };
}

const THAT_DAY = /[这那当]天/;
/** 那天 is one that was just spoken of, or that was chosen. */
function dayMeant(said: Said, topic: Topic) {
  const { text, time, before } = said;
  const spokenOf = THAT_DAY.test(text) ? onlyDayOf(before) : undefined;
  const choice = time && topic !== "时辰" ? undefined : dayBefore(said, topic);
  const chosen = spokenOf && choice?.time?.unit !== "day" ? undefined : choice;
  return { chosen, thatDay: spokenOf ?? onlyDayOf(chosen) };
}
const onlyDayOf = (asked: Understood | undefined) =>
  asked?.time?.unit === "day" && !asked.orTime ? asked.time : undefined;

/** The question for a day whose answer 那天 means, of which its hours and colours may be asked much later. */
function dayBefore({ text, last, goesOn }: Said, topic: Topic): Understood | undefined {
  const isOfDay = THAT_DAY.test(text) || (topic === "择日" && CLASH.test(text));
  const isItsHour = topic === "时辰" && (goesOn !== undefined || last?.topic === "择日") && !text.includes("睡");
  if (isItsHour || (isOfDay && (topic === "择日" || OF_DAYS.includes(topic)))) return choiceIn(last);
  return isOfDay || (goesOn !== undefined && OF_DAYS.includes(topic))
    ? [last, last?.before].find((each) => each?.topic === "择日")
    : undefined;
}

/** The last question for a day. */
const choiceIn = (last: Understood | undefined) => (last?.topic === "择日" ? last : last?.choice);

const WHICH_OF_TWO = /^(那|到底|这)*(两个?(天|日子)?)?(哪个|哪一?天更|选哪[天个]|比)/;
/** 哪个更好 after two days, or after one day and another for the same. */
function betterOfBoth({ text, before }: Said): Understood | undefined {
  if (before?.topic !== "择日" || !WHICH_OF_TWO.test(text)) return undefined;
  const { matter, time, orTime, choice } = before;
  if (orTime) return before;
  if (choice?.matter !== matter || time?.unit !== "day" || choice?.time?.unit !== "day") return undefined;
  return time.day === choice.time.day ? undefined : { ...before, time: choice.time, orTime: time };
}

/** A day has its colours and its directions. */
const OF_DAYS: readonly Topic[] = ["五行", "方位", "时辰"];
