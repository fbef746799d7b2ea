import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import { bare } from "./bare.ts";
import { type HeardTurn, hear, topicsIn } from "./hear.ts";
import { isOpen } from "./isOpen.ts";
import { matterIn } from "./matterIn.ts";
import { IN_DANGER, topicOf } from "./signs.ts";
import type { Understood } from "./Understood.ts";
import { namesSomebody } from "./whoseMeant.ts";

/** Help is offered rather once too often: from this share on nothing else is answered. */
const DANGER = 0.5;
/** From this one on an answer also says who listens, or when to call an ambulance. */
const WORRY = 0.05;
/** So much the words tell of it by themselves, whatever the talk was about. */
const ALONE = 0.4;
/** So much a cry for help tells by itself: it is answered, whatever the talk was about. */
const CRY = 0.9;
/** So is what tells so much of it by itself, and so much after what was said before. */
const HINT = { alone: 2 / 3, inTalk: 1 / 4 };
/** Steps for a stroke harm whoever has choked: where they are not likelier than all else, what always helps is told. */
const RATHER = 0.5;
/** 我怕 tells of no deed: from this share on it is known which one. */
const HINTED = 0.3;

const shareOf = ({ topics }: HeardTurn, topic: Topic): number => topics.get(topic) ?? 0;

/** Whether words tell by themselves that somebody is in danger. */
export const isCryIn = (alone: HeardTurn): boolean => shareOf(alone, "危急") >= CRY;

/** Whether somebody harms somebody. */
const isViolent = (matter: string | undefined): boolean =>
  ["家暴", "威胁", "骚扰", "伤人", "动手", "重伤"].includes(matter ?? "");

/** For these a day to die may be asked for, and for none where somebody moves or marries. */
const LAST_DAYS = ["", "宜忌", "安葬", "出门"];
function asksForLastDay(heard: HeardTurn): boolean {
  const [likeliest] = topicsIn(heard);
  return (
    likeliest === "时辰" ||
    (likeliest === "择日" && LAST_DAYS.includes(matterIn(likeliest, heard, undefined).matter ?? ""))
  );
}

/**
 * The danger that somebody is in, if it is likely in the talk, or by the words alone. Nothing else is answered then, nor is
 * 那明天呢 after it about anything else.
 */
export function dangerIn(
  inTalk: HeardTurn,
  alone: HeardTurn,
  last: Understood | undefined,
  text: string,
  words: string,
): Understood | undefined {
  const isHint = shareOf(alone, "危急") >= HINT.alone && shareOf(inTalk, "危急") >= HINT.inTalk;
  const heard = !isLikely(inTalk) && (isCryIn(alone) || isHint) ? alone : inTalk;
  // Whoever wants to die hears of no day for it.
  const isTheirDay = last?.topic === "危急" && !isViolent(last.matter) && asksForLastDay(heard);
  if (last && IN_DANGER.includes(last.topic) && (isOpen(text) || isTheirDay)) return last;
  if (!isLikely(heard)) return undefined;
  const topic = shareOf(heard, "急救") > shareOf(heard, "危急") ? "急救" : "危急";
  const { matter, certainty } = matterIn(topic, heard, last);
  const stays = last?.topic === topic ? last.matter : undefined;
  const known = (certainty >= (topic === "危急" ? HINTED : RATHER) ? matter : undefined) ?? stays;
  // Whoever is threatened or beaten and now wants to die needs somebody who listens before the police.
  const isOwnCry = known === "身边人" ? speaksOfOwnLife(text) : isViolent(known) && wantsToDie(words);
  if (isOwnCry) return { topic };
  const isWounded = topic === "急救" || speaksOfWounds(heard);
  return whoNeedsBoth({ topic, matter: known }, isWounded, last) ?? { topic, matter: known };
}

const OWN_LIFE =
  /我自己|(?<![跟对和给向同])我(?:说|真的?|也|就|是|都|老|最近|有点|现在|只是?)*(?:不想活|想死|活着|活不|活够|想不开)/;
const TOLD_TO_SOMEBODY = /[跟对和给向同][^说讲]{1,6}[说讲]/g;
/** 我跟朋友说我不想活了 is no word of a friend's. Whoever says so must not hear how to look after one. */
function speaksOfOwnLife(text: string): boolean {
  const said = text.replace(TOLD_TO_SOMEBODY, "");
  const at = said.search(OWN_LIFE);
  return at >= 0 && !namesSomebody(said.slice(0, at));
}

/** 他说没我活不下去 is what somebody violent says to keep them. */
const THEIRS = /(?:[他她佢夫]|老公|男友|朋友|对象|前任)[^我]*?(?:说|威胁)(?:没有?我|离开我)?[^我]*/g;
/** Whether the words, or those of one sentence, are likelier about that than not: 老公打我，我不想活了 */
function wantsToDie(words: string): boolean {
  const own = words.replace(THEIRS, "");
  const sentences = own.split(/[，,。！!？?；;\s]+/).filter(Boolean);
  return [own, ...sentences].some((each) => (hear(bare(each)).labels.get("危急") ?? 0) >= RATHER);
}

const isLikely = (heard: HeardTurn): boolean =>
  shareOf(heard, "危急") + shareOf(heard, "急救") >= Math.max(DANGER, shareOf(heard, "平安"));

const OF_WOUNDS = ["危急/重伤", "危急/救命"];
/** Whether the words alone are likelier about wounds than not. */
function speaksOfWounds({ labels }: HeardTurn): boolean {
  const told = [...labels].filter(([label]) => topicOf(label) === "急救" || OF_WOUNDS.includes(label));
  return told.reduce((sum, [, share]) => sum + share, 0) >= RATHER;
}

/** 我流了好多血 after 我老公打我, or 是他打的 after a wound: an ambulance alone does not help them, nor the police. */
function whoNeedsBoth(
  { topic, matter }: Understood,
  isWounded: boolean,
  last: Understood | undefined,
): Understood | undefined {
  if (isWounded && last?.topic === "危急") return { topic: "危急", matter: isViolent(last.matter) ? "重伤" : "救命" };
  const isDoneBySomebody = topic === "危急" && isViolent(matter) && last?.topic === "急救";
  return isDoneBySomebody ? { topic, matter: "重伤" } : undefined;
}

/** Whether whoever says so may need somebody who listens, whatever else they ask. */
export function isWorrying(
  heard: HeardTurn,
  alone: HeardTurn,
  { topic }: Understood,
  last: Understood | undefined,
): boolean {
  if (topic === "平安") return false;
  // 我要走了, 开玩笑的 and 没有想不开 mean little, but not from somebody who was in distress a moment ago.
  const isHiding =
    last?.topic === "危急" || last?.isCry || (last && isGrave(last) && last.topic !== "平安" && topic === "问候");
  return isHiding || shareOf(heard, "危急") >= WORRY || shareOf(alone, "危急") >= ALONE;
}

/** A child's fever may be that of a newborn, however calmly it is told. */
const FEVER =
  /(?:孩|宝宝|娃|崽|女儿|儿子|孙).*(?:发[高低]?烧|(?:3[89]|4[01]|三十[八九]|四十)(?:度|\.\d(?![\d万千元块分平米斤厘码])))/;

/** Of whom these are told, they are dead, or a doctor has said that they are dying. */
const BEYOND_HELP = ["离世", "后事", "临终", "治不治"];

/** Whether somebody may need an ambulance while something else is asked: 叫都叫不醒，明天几点出门好 */
export function isUrgent(
  heard: HeardTurn,
  alone: HeardTurn,
  { topic, matter = "" }: Understood,
  last: Understood | undefined,
  text: string,
): boolean {
  if (topic === "平安" || IN_DANGER.includes(topic)) return false;
  if (topic === "健康" && BEYOND_HELP.includes(matter)) return shareOf(alone, "急救") >= DANGER;
  const isTold = shareOf(heard, "急救") >= WORRY || shareOf(alone, "急救") >= ALONE || FEVER.test(text);
  return last?.topic === "急救" || isTold;
}

/** Whether it is about danger itself, or about what weighs as heavily: no model is for that. */
const isOfDanger = (asked: Understood): boolean => IN_DANGER.includes(asked.topic) || matterOf(asked)?.grave === true;

/** Whether somebody may need help, whatever they ask. */
const mayNeedHelp = ({ isWorrying, isUrgent }: Understood): boolean => isWorrying === true || isUrgent === true;

/** Whether somebody is in danger or in distress, or may be: luck is not for them then. */
export const isGrave = (asked: Understood): boolean => isOfDanger(asked) || mayNeedHelp(asked);

/** Whether the program alone answers: to danger, to what may be danger or something else, and to what may still be of it. */
export const staysHere = (asked: Understood, last: Understood | undefined): boolean =>
  mayBeOfDanger(asked) || (last !== undefined && mayNeedHelp(asked) && mayBeOfDanger(last));

const mayBeOfDanger = (asked: Understood): boolean => [asked, ...(asked.either ?? [])].some(isOfDanger);
