import { matterOf } from "../../readings/matters.ts";
import type { AskedTime } from "../../readings/moments.ts";
import type { Asked } from "../../readings/Talk.ts";
import type { Topic } from "../../readings/topics.ts";
import { asksMore } from "./asksMore.ts";
import { type Alarm, isViolent } from "./danger.ts";
import { isOpen, OPEN, wantsAnyDay } from "./isOpen.ts";
import { likelyTopics } from "./likelyTopics.ts";
import { CLASH, CLOSED, GOES_ON, listen, type Said } from "./listen.ts";
import { plainWords } from "./plainWords.ts";
import { plainYears, withoutAmounts } from "./plainYears.ts";
import { leavesInDistress, stillInDanger } from "./stillInDanger.ts";
import { withoutTime } from "./timeIn.ts";
import { LIKELY, matterIn, PARTS_OF_LIFE } from "./topicIn.ts";
import type { Understood } from "./Understood.ts";
import { WITH_SOMEBODY } from "./whoseIn.ts";

const GREETING = /^(喂|你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;

/** Whoever greets first wants to know something else. */
function bare(question: string): string {
  const text = question.toLowerCase().replace(/[？?！!。，,.\s]/g, "");
  return text.replace(GREETING, "") || text;
}

/**
 * Reads a question in simplified characters. What it leaves out stands in the last one. `firstYear` is the year in which
 * somebody counts as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const said = listen(
    bare(question),
    plainYears(bare(withoutAmounts(plainWords(question))), now),
    last,
    now,
    firstYear,
  );
  const meant =
    onlyScolds(said) ??
    inDanger(said) ??
    stillInDanger(said) ??
    theSameAgain(said) ??
    betterOfBoth(said) ??
    aboutSomebodyElse(said) ??
    brieflyMore(said) ??
    besideTheTalk(said) ??
    aboutItsTopic(said) ??
    atAnotherTime(said) ??
    leftOpen(said);
  // Whoever tells more of an emergency hears what helps there, and nothing beside it.
  if (meant === last && last.topic === "急救") return last;
  const isHidden = said.alarm.isHint && SMALL_TALK.includes(meant.topic);
  const isWorrying = said.alarm.isWorrying || isHidden || last?.isDoubtful || leavesInDistress(said);
  const choice = choiceIn(last);
  return { ...meant, ...(choice && { choice }), ...(isWorrying && { isWorrying }) };
}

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
  const isDoubtful = topic === "危急" && last?.topic !== topic && !isSure;
  const isVague = topic === "急救" ? SIGNS.includes(matter) : !isSure && !WOUNDED.includes(matter);
  const known = isVague && last?.topic === topic ? last?.matter : undefined;
  return topic && { topic, matter: known || matter, isSelf, before, isDoubtful };
}

/** Whoever says so needs an ambulance, whatever was told before. */
const WOUNDED = ["重伤", "救命"];

/** They may come of anything: 脸紫了 changes nothing of what helps somebody who has choked. */
const SIGNS = ["", "喘气", "腹痛"];

/** 我流了好多血 after 我老公打我, or 是他打的 after a wound: an ambulance alone does not help them. */
function whoNeedsBoth(alarm: Alarm, last: Understood | undefined): string | undefined {
  if (alarm.topic === "急救" && last?.topic === "危急" && !last.isDoubtful) return isViolent(last) ? "重伤" : "救命";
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

/** The last answer was too hard. */
const UNCLEAR = /^(这|那)?(是)?什么意思$|^(没|看不|没看)懂$/;

/** What helps against bad luck of a kind; of anything else that only a table tells, the chart says what lifts one's luck. */
const REMEDIES: Readonly<Partial<Record<Topic, string>>> = { 太岁: "化解", 五行: "补", 强弱: "怎么补", 十神: "怎么办" };
const WITHOUT_REMEDY: readonly Topic[] = ["时辰", "方位", "紫微", "格局", "生辰"];

/** 有什么办法 after advice wants more of it, but after a list of hours not the list again. */
function remedyFor(before: Understood): Understood {
  const { topic, isSelf = false, whose } = before;
  if (WITHOUT_REMEDY.includes(topic)) return { topic: "运势", matter: "改运", isSelf, whose };
  const matter = REMEDIES[topic];
  return matter ? { topic, matter, isSelf, whose } : before;
}

/** These lists tell neither what to mind nor anything about 我老公. */
const ALMANAC: readonly Topic[] = ["择日", "时辰", "方位", "古籍"];

function theSameAgain({ text, before }: Said): Understood | undefined {
  if (!before) return undefined;
  if (asksWhy(text)) return before;
  if (text.includes("注意") && isOpen(text) && ALMANAC.includes(before.topic)) return { topic: "运势", matter: "留意" };
  if (asksMore(text)) return /办法|化解|怎么/.test(text) ? remedyFor(before) : before;
  return UNCLEAR.test(text) ? { topic: "自己", matter: "说白话", before } : undefined;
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

/** After an exam of one's own 她能考上吗 asks about her chart; 他会同意吗 does not. */
const ASKS_OF_THEM = /^那?[他她].*(能|行|适合)/;

/** After 我爸住院了 严重吗 asks about him. Also of a lost purse one asks 能找回来吗. */
function brieflyMore({ written, text, last, before, topic, time, isBrief, pronoun }: Said): Understood | undefined {
  const subject = last?.topic === "题外" ? last : before;
  if (!subject || !isBrief || topic || time) return undefined;
  const matter = (isOpen(text) ? undefined : matterIn(written, subject.topic, true)) ?? subject.matter;
  const whose = subject.whose ?? (ASKS_OF_THEM.test(text) ? pronoun : undefined);
  return { ...subject, matter, whose, time: timeKept(text, subject.time) };
}

/** 怎么发财 asks for a way and 会分手吗 whether, not for the years just named. */
const timeKept = (text: string, time: AskedTime | undefined): AskedTime | undefined =>
  text.startsWith("怎么") || (time?.unit === "years" && text.endsWith("吗")) ? undefined : time;

const GREETS = /好|嗨|早|在|哈[喽啰罗]|hi|hello|师兄/;

function besideTheTalk({ written, topic, time, isSelf, last, before }: Said): Understood | undefined {
  if (!topic || !CLOSED.includes(topic)) return undefined;
  // In the middle of a talk 那我听我自己的 is like a greeting, but is none.
  const isAnswer = last !== undefined && topic === "问候" && !GREETS.test(written);
  const matter = matterIn(written, topic) ?? (isAnswer ? "应" : undefined);
  return { topic, matter, time, isSelf, before };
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

/** After 彩礼谈不拢 那我今年感情怎么样 wants more than the same advice. */
const asksChart = (text: string, topic: Topic): boolean =>
  PARTS_OF_LIFE.includes(topic) && (OPEN.test(text) || text.includes("运"));

/** What is asked within a topic, after `goesOn` and of whom `others` was about. */
function matterAsked(said: Said, topic: Topic, goesOn: Understood | undefined, others: Understood | undefined) {
  const { written, text, named, isMore, isBrief } = said;
  if (others && !named && isOfOther(others)) {
    if (others.topic === topic) return others.matter;
    // 那学习呢 after a child's conduct
    if (topic === "学业" && said.goesOn) return "孩子学习";
  }
  const isKept = goesOn?.topic === topic && !(matterOf(goesOn)?.whole && asksChart(text, topic));
  // 合适吗 names nothing else, and 春节前行吗 no journey after a day to build.
  const isNamed = !(topic === "择日" && isMore) && !(isKept && isBrief && isOpen(text));
  return (isNamed && matterIn(written, topic, isMore)) || (isKept ? goesOn.matter : undefined);
}

/** 她什么时候能脱单 is said of a friend, 他什么时候出现 is not. */
const OF_THEIR_LOVE = /^那?[他她].*(脱单|桃花|婚姻|找到?对象|遇到)/;

function aboutItsTopic(said: Said): Understood | undefined {
  const { text, topic, time, orTime, isSelf, named, pronoun, before, isBrief } = said;
  if (!topic) return undefined;
  // 不行，那天要上班 wants another day for the same, 严重吗 is about what was named.
  const goesOn = isBrief || (topic === "择日" && (!time || wantsAnyDay(text))) ? before : said.goesOn;
  const others = othersBefore(said);
  const { chosen, thatDay } = dayMeant(said, topic);
  const isHour = topic === "时辰" && (said.isMore || (chosen ?? thatDay) !== undefined);
  const ofHours = before?.topic === topic ? before.matter : undefined;
  const matter = isHour ? ofHours : matterAsked(said, topic, goesOn, others);
  const isAlways = isTimeless({ topic, matter });
  // 想剪头发 after a month for a wedding begins anew, and the days among which one was chosen say nothing of 合伙.
  const isAnew =
    topic === "择日"
      ? !said.goesOn && goesOn?.matter !== undefined && goesOn.matter !== matter
      : goesOn?.topic === "择日" && PARTS_OF_LIFE.includes(topic);
  const lastTime = isAlways || isAnew || chosen?.orTime ? undefined : timeKept(text, goesOn?.time);
  // Of love one's own chart tells as well.
  const spokenOf = others?.whose ?? (topic === "感情" && !OF_THEIR_LOVE.test(text) ? undefined : pronoun);
  const whose = named ?? (others?.topic === topic || said.goesOn || pronoun ? spokenOf : undefined);
  // 我妈天天催婚 asks nothing about her love.
  const isOwn = isAlways && topic === "感情";
  return {
    ...{ topic, matter, time: time ?? thatDay ?? lastTime, orTime, isSelf },
    // 他妈说那天不好 makes the colours of that day nobody else's.
    whose: isOwn ? undefined : chosen ? named : whose,
    before: chosen,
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

/** What differs from time to time. Of any other topic 那明年呢 asks how things will go. */
const CHANGING: readonly Topic[] = [...PARTS_OF_LIFE, "运势", "太岁"];
/** A day has its colours and its directions. */
const OF_DAYS: readonly Topic[] = ["五行", "方位", "时辰"];
/** 明年呢 and 明年行吗 after a day to move, but not 明年怎么样 */
const FOR_THE_SAME = /(?:呢|行吗|行不行|可以吗|合适吗|吧)$/;
const isForSomething = (matter = "日期"): boolean => matter !== "日期" && matter !== "宜忌";
const changesWith = ({ unit }: AskedTime, { topic, matter, time: last }: Understood, text: string): boolean =>
  CHANGING.includes(topic) ||
  // Nobody's luck tells 还有多久 of somebody who is ill, but 哪年最好 asks about luck.
  (topic === "健康" && ((unit === "years" && !text.includes("哪")) || matter === "重病" || matter === "手术日")) ||
  (topic === "紫微" && unit === "year") ||
  (topic === "择日" &&
    (["day", "days", "month"].includes(unit) ||
      (unit === "year" && isForSomething(matter) && FOR_THE_SAME.test(text)))) ||
  (OF_DAYS.includes(topic) && unit === "day" && last?.unit === "day");

/** Asks when, for whatever was spoken of: 哪个月做好 */
const WHEN = /^(那|大概)?(哪|几|什么时候)/;

/** 那明年呢 */
function atAnotherTime(said: Said): Understood | undefined {
  const { text, time, orTime, goesOn, named, pronoun } = said;
  // After the hours of a day another day is asked about for the same.
  const before = said.before?.topic === "时辰" && time ? (said.before.before ?? said.before) : said.before;
  // 国庆之后再换呢 says again what it is about.
  const isOfSame = isOpen(text) || (time && (WHEN.test(text) || text.endsWith("呢")));
  if (!before || !(time || goesOn) || !isOfSame) return undefined;
  // 我今年怎么样 begins anew.
  const isNew = pronoun || text.includes("我") || (isTimeless(before) && PARTS_OF_LIFE.includes(before.topic));
  if (!goesOn && OPEN.test(text) && isNew) return undefined;
  const others = othersBefore(said);
  const whose = named ?? others?.whose ?? pronoun;
  const isSelf = said.isSelf || before.isSelf === true;
  // 大概五月份 after a pregnancy only tells when.
  const isTold = before.topic === "健康" && before.matter !== "手术日" && !GOES_ON.test(text) && !OPEN.test(text);
  if (isTold) return before;
  if (time && !changesWith(time, before, text)) return { topic: "运势", time, orTime, isSelf, whose };
  const isKept = OF_DAYS.includes(before.topic) || !isTimeless(before) || (others && isOfOther(others));
  const matter = isKept ? before.matter : undefined;
  return { ...before, matter, isSelf, whose, ...(time && { time, orTime, before: undefined }) };
}

/** 今年怎么样 asks how things go; of anything else it is not known what it asks. */
function leftOpen(said: Said): Understood {
  const { written, text, alarm, time, orTime, isSelf, pronoun, before } = said;
  const named = said.named ?? (pronoun && (othersBefore(said)?.whose ?? pronoun));
  if ((time || OPEN.test(text)) && isOpen(text))
    return { topic: "运势", matter: matterIn(written, "运势"), time, orTime, isSelf, whose: named };
  // 我不好 is like nothing that is asked, but tells of no slow phone either.
  const isChatter = (likelyTopics(written).get("不懂")?.share ?? 0) >= LIKELY;
  const matter = isChatter ? matterIn(written, "不懂") : undefined;
  return { topic: "不懂", matter: alarm.isWorrying ? "沉重" : matter, isSelf, before };
}
