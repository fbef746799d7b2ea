import { lunarDayOf } from "#engines/bazi/index.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf, sentenceAlways } from "../readings/matters.ts";
import { dayAt, yearAt } from "../readings/moments.ts";
import { isChild, yearsOld } from "../readings/Person.ts";
import { type Found, filled, type Talk } from "../readings/Talk.ts";
import { inTurn, isNewIn, unsaid } from "../readings/told.ts";
import type { Topic } from "../readings/topics.ts";
import type { Heard } from "./understanding/Understood.ts";

const WOMEN = /[女婆妻妈母奶姐妹媳]/;
const MEN = /[男丈爸父爷哥弟婿]|老公|公公|外公|儿子|孙子/;

/** What is true of everybody, or what the almanac says; all else is told from the chart of whom it is about. */
const OF_ALL: readonly Topic[] = ["择日", "时辰", "健康", "自己", "问候", "平安", "题外", "不懂", "急救", "危急"];
/** Of love the own chart tells only what is one's own. */
const OF_LOVE = ["", "桃花", "结婚", "脱单", "早晚", "婚数", "复合", "分开"];

/** A child's own record may be open. */
const CHILDREN = ["孩子", "宝宝"];
const PARTNERS = ["老公", "老婆", "老伴", "对象", "男朋友", "女朋友"];

/** Whether only the chart of somebody else could tell. A record that is not the member's may be that of whom they name. */
export function isOthers({ topic, matter = "", whose, person, question, time, now }: Heard): boolean {
  // What a year holds for an animal needs no chart, nor do the colours and the gods of a day.
  if (!whose || (topic === "太岁" && /属[^于什哪]/.test(question))) return false;
  if (time?.unit === "day" && (topic === "五行" || topic === "方位")) return false;
  // It says itself where the name of a child comes from.
  if (topic === "五行" && matter === "孩子取名") return false;
  if (CHILDREN.includes(whose) && isChild(person, yearAt(now))) return false;
  if (topic === "感情") return person.isOwn && !PARTNERS.includes(whose) && OF_LOVE.includes(matter);
  const mayBeTheirs = !person.isOwn && !(person.gender === 1 ? MEN : WOMEN).test(whose);
  return !OF_ALL.includes(topic) && !mayBeTheirs;
}

const OF_AGE = 18;
const GROWN_UP = 30;

/** Whether somebody asks about themselves who may still go to school. */
export const isPupil = ({ person, now }: Heard): boolean => person.isOwn && yearsOld(person, yearAt(now)) < OF_AGE;

/** Whether the record that is open may be that of the child who is spoken of, or who asks. */
export const isOfChild = (heard: Heard): boolean =>
  matterOf(heard)?.other === true &&
  yearsOld(heard.person, yearAt(heard.now)) < (heard.person.isOwn ? OF_AGE : GROWN_UP) &&
  !(heard.person.gender === 1 ? /儿子|孙子/ : /女儿|孙女/).test(heard.question);

/** Whether somebody asks about themselves whose own record is another one. */
export const isElsewhere = ({ topic, isSelf, person }: Heard): boolean =>
  isSelf === true && person.isOwnElsewhere === true && !OF_ALL.includes(topic);

/** 问您自己，请换成您本人的档案; before it what is true of everybody. */
export function ofSelf(talk: Talk): Found {
  const who = talk.person.gender === 1 ? "她" : "他";
  const always = sentenceAlways(talk);
  const whose = `现在打开的是${who}的档案，不是您本人的。`;
  return {
    lead: always || whose,
    rest: [always && whose, `想问您自己，请从右上角换成您本人的档案；想问${who}，把“我”换成“${who}”就好。`],
    facts: ["问的是会员本人，打开的是别人的命盘"],
  };
}

/**
 * 这要看老公自己的命盘, and what helps with the matter without one; that alone to whoever has heard so. For 太岁 an animal is
 * enough.
 */
export function ofOthers(heard: Heard): Found {
  const { topic, matter, whose = "", told } = heard;
  const facts = [`问的是${whose}，这里没有${whose}的命盘`];
  if (topic === "太岁") return { lead: `犯不犯太岁只看属相：说一声${whose}属什么，我马上告诉您。`, facts };
  const { any = [], undecided } = matterOf(heard) ?? {};
  const always = topic === "五行" && matter === "颜色" ? [phrases.colorsOfOthers] : any;
  const advice = undecided ? "" : unsaid(told, ...always.filter((sentence) => !sentence.includes("您")));
  const notes = phrases.others.map((note) => filled(note, { "@": whose }));
  const isKnown = notes.some((note) => !isNewIn(told, note));
  return isKnown && advice ? { lead: advice, facts } : { lead: inTurn(notes, told), rest: [advice], facts };
}

const DATE = /(?<!\d)((?:19|20)?\d\d)[年./-](?:[农阴]历)?(\d{1,2})[月./-](\d{1,2})/;
/** 1988年3月2日 男 and 88年3月2号生的, but not the day of a wedding, or on which somebody had a child. */
const IS_BIRTH = /出生|生[的日]|[日号点时\d]生(?![了过孩娃宝小意])|(?<![一-龥])[男女](?![一-龥])/;

/** Whether a birth is written out, by either calendar, that is not the one whose chart is open. */
export function isOtherBirth({ topic, question, person, now }: Heard): boolean {
  const [, written, month, day] = DATE.exec(question) ?? [];
  const { record, chart } = person;
  // Pillars that were entered have no date of their own.
  if (!written || record.paipanType === 1 || OF_ALL.includes(topic) || !IS_BIRTH.test(question)) return false;
  // Nor is anybody born on a day to come.
  if (toDayNumber(Number(written), Number(month), Number(day)) > dayAt(now)) return false;
  const { clock, moment, pillars } = chart;
  const isOf = (year: number, date: { month: number; day: number }) =>
    year % 100 === Number(written) % 100 && date.month === Number(month) && date.day === Number(day);
  const lunar = lunarDayOf(moment, pillars);
  return !(isOf(clock.year, clock) || isOf(clock.year, lunar) || isOf(clock.year - 1, lunar));
}

/** Without the birth of the record, which no model may read in the talk. */
export const ofOtherBirth = (): Found => ({
  lead: "这个生日和打开的档案对不上，我手上没有它的命盘。",
  rest: ["光说生日我排不了盘：点右上角，新增一份档案，把它填进去，选中再问我就好。"],
  facts: ["问的是另一个生日，这里没有它的命盘"],
});

/** 您 in an answer, and 我 in what to ask next, is the member; anybody else is spoken of. */
export const addressed = (text: string, { person, isSelf }: Heard, who: "您" | "我" = "您"): string =>
  person.isOwn || isSelf ? text : text.replaceAll(who, person.gender === 1 ? "她" : "他");
