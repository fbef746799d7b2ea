import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import { asksMore } from "./asksMore.ts";
import { isGrave, isViolent } from "./danger.ts";
import { isOpen, OPEN } from "./isOpen.ts";
import { likelyTopics } from "./likelyTopics.ts";
import { CLOSED, type Said } from "./listen.ts";
import { matterIn, topicIn } from "./topicIn.ts";
import type { Understood } from "./Understood.ts";

/** Whoever was hurt and asks whether he will change, or whose fate it is, asks about nothing else. */
const ABOUT_HARM = /[他她]|[相犯]克|[相犯]冲|八字|注定|报应|上辈子|前世|[欠还]债|是不是.*我|化解/;
/** Nor does whoever is beaten at home, and asks how things will go there. */
const AT_HOME = /老[公婆]|丈夫|妻子|对象|[男女]朋?友|我们|结婚|和好|复合/;

/** 到家了 after somebody followed them, 气话 after a threat of their own; whoever wanted to die may hide it so. */
const ENDS: Readonly<Record<string, string>> = { 威胁: "平安", 伤人: "玩笑" };

/** Words of fate and of the police that do not ask for a pattern, or for a trade: 我是不是命不好, 警察会管吗 */
const LAMENTS = /命[不太真]?[好苦硬薄]|报警|警察会/;

/** Elsewhere 没事了 agrees to something; after an emergency it tells that all is well. */
const WELL = /^([^会不]{0,4}没事|(现在|已经|都)好|好多)了?$/;

const isWell = ({ written, text, topic, alarm }: Said): boolean =>
  WELL.test(text) || (topic === "问候" && matterIn(written, topic) === "平安" && alarm.isCalm);

/** 他没事吧 and 他醒了没有 only hope that all is well. */
const HOPES = /[吗吧么呢]$|(.)[不没]\1|了没有?$|是否/;

/** While somebody is missing this asks for no lover: 她会平安回来吗 */
const BACK = /^.{0,2}[还会能平安]+回来[吗么吧]$/;

const isHope = ({ written, text, last }: Said): boolean =>
  (last?.matter === "走失" && BACK.test(text)) ||
  (HOPES.test(text) && topicIn(written, false) === "问候" && matterIn(written, "问候") === "平安");

/** 算了 and 对不起 speak of nothing else, */
const SAYS_NOTHING: readonly (string | undefined)[] = ["应", "歉"];
/** and while an ambulance is on its way, neither do 等一下, 还在吗 and 车来了. */
const MEANWHILE: readonly (string | undefined)[] = [...SAYS_NOTHING, "等", "在", "想问", "别"];
/** 男的 and 我是护士 tell more of who is there, but 你好 begins anew. */
const TELLS_WHO = /[我男女岁老]/;

/** 我要走了 is an ordinary farewell, but not from somebody who was in distress a moment ago. */
export const leavesInDistress = ({ written, last, topic }: Said): boolean =>
  last !== undefined &&
  isGrave(last) &&
  last.matter !== "平安" &&
  topic === "问候" &&
  matterIn(written, topic) === "别";

/** 有没有办法早点好起来, 要不要紧 and 是不是该放弃了 */
const WANTS_HELP = /办法|好起来|要紧|放弃|不敢/;

/** While somebody needs help neither these nor 我说的是我女儿 ask the chart for anything. */
const wantsMoreHelp = ({ text, last, isOnlyWho }: Said): boolean =>
  (last?.topic === "急救" || (last?.topic === "危急" && !last.isDoubtful)) &&
  (isOnlyWho || asksMore(text) || WANTS_HELP.test(text));

/** Whoever was in danger a moment ago still is, until they ask the chart: 没人接 and 谢谢 do not. */
export function stillInDanger(said: Said): Understood | undefined {
  const { written, text, last, topic, time } = said;
  if (!last || !isGrave(last)) return undefined;
  if (isHope(said) || wantsMoreHelp(said)) return last;
  if (last.topic === "急救" && isWell(said)) return { topic: "问候", matter: "平安", before: said.before };
  if (last.topic === "急救") return hasDied(said) || isBehind(said) ? undefined : last;
  if (last.matter === "离世" || last.matter === "宠物离世") return isBehind(said) ? undefined : last;
  if (last.topic === "健康" && topic === "问候" && SAYS_NOTHING.includes(matterIn(written, topic))) return last;
  if (last.topic !== "危急") return topic || time || OPEN.test(text) ? undefined : last;
  if (isViolent(last) && ABOUT_HARM.test(text)) return last;
  if (last.matter === "家暴" && !last.isDoubtful && AT_HOME.test(text)) return last;
  const certain = topicIn(written, !last.isDoubtful);
  const end = ENDS[last.matter ?? ""];
  if (end && certain === "问候" && matterIn(written, certain) === end) return undefined;
  if (LAMENTS.test(text)) return last;
  // Whoever was taken wrong tells of something else.
  const isElse = last.isDoubtful && isClear(said);
  const isOver = isOfYear(text) || text.includes("玩") || isElse || (certain && isChartAsked(said, certain));
  return isOver ? undefined : last;
}

/** So short a text on health tells of what has just happened: 打呼噜 after a stroke asks about nobody's sleep. */
const FRAGMENT = 6;
/** But 在急诊了 says that others help now, */
const AT_HOSPITAL: readonly (string | undefined)[] = ["家人", "重病"];
/** and longer ones speak of something else, unless they are like 她有高血压和糖尿病 or 我一个人在家好怕. */
const OF_NOW: readonly (string | undefined)[] = [undefined, "看病", "害怕", "寿命"];

/** 他不听我的 and 脾气很大 tell more of whoever needs help. */
const isOfPatient = (text: string): boolean => text.length <= 4 || /[他她]/.test(text);

/** 我该不该自己开车送 sounds like love, but like nothing in particular that people ask of it. */
const PARTICULAR = 0.3;
const CLEARLY = 0.7;

/** Whether nobody could help any more. Of somebody who is looked for 她早上就走了 tells that she has left. */
const hasDied = ({ written, last, topic }: Said): boolean =>
  topic === "健康" && matterIn(written, topic, true) === "离世" && !(last?.matter === "走失" && written.includes("走"));

/** Whether somebody is better after an emergency, gives thanks, or speaks of something else. */
function isBehind(said: Said): boolean {
  const { written, text, time, alarm, last } = said;
  const topic = topicIn(written, true);
  if (isOfYear(text)) return true;
  if (!topic) return time !== undefined && OPEN.test(text);
  const matter = matterIn(written, topic);
  // 直接告诉我 asks for the steps once more.
  if (topic === "自己" && last?.topic === "急救") return false;
  if (topic === "问候" && !matter) return !TELLS_WHO.test(text);
  if (topic === "问候") return !(last?.topic === "急救" ? MEANWHILE : SAYS_NOTHING).includes(matter);
  if (topic === "健康") return AT_HOSPITAL.includes(matter) || (text.length > FRAGMENT && !OF_NOW.includes(matter));
  const { share = 0, certainty = 0 } = likelyTopics(written).get(topic) ?? {};
  const isElse = share >= CLEARLY && alarm.isCalm && !isOfPatient(text);
  return certainty >= PARTICULAR && (isElse || isChartAsked(said, topic));
}

/** Whether a text certainly has its own topic, and nothing worrying in it. */
function isClear({ written, text, alarm }: Said): boolean {
  const topic = topicIn(written, true);
  return topic !== undefined && !isOpen(text) && !CLOSED.includes(topic) && topic !== "健康" && !alarm.isWorrying;
}

/** 没钱, 看不到希望 and 孩子怎么办 ask the chart for nothing. */
const ASKS = /[吗呢问算运哪几]|看(?!不)|什么|怎么(?!办)|(.)不\1/;

/** 今年什么时候能顺 asks the chart, whatever for; 明年会好吗 asks for comfort. */
const isOfYear = (text: string): boolean => /^我?[今明后]年(?!呢$|[会能]好)/.test(text) && ASKS.test(text);

/** Whoever asks when to die may go on so. */
const NEAR_DEATH = [undefined, "宜忌", "安葬", "扫墓祭祀"];

/** Whether somebody asks the chart for something. After danger 我会好吗 and 那哪天好 do not. */
function isChartAsked({ written, text }: Said, topic: Topic): boolean {
  if (text !== topic && !ASKS.test(text)) return false;
  if (topic === "运势") return text.includes("运");
  if (matterOf({ topic, matter: matterIn(written, topic) })?.whole) return false;
  if (topic === "择日") return !NEAR_DEATH.includes(matterIn(written, topic));
  return topic !== "时辰" && !CLOSED.includes(topic);
}
