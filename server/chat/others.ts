import { lunarDayOf } from "#engines/bazi/index.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf, textFor, textOfCase } from "../readings/matters.ts";
import { dayAt, yearAt } from "../readings/moments.ts";
import { isChild, isPupil } from "../readings/Person.ts";
import { asksWhether, type Found, filled, inOne, ledBy, type Talk } from "../readings/Talk.ts";
import { isNewIn, unsaid } from "../readings/told.ts";
import { type Topic, topics } from "../readings/topics.ts";
import type { Heard } from "./understanding/Understood.ts";

const WOMEN = /[女婆妻妈母奶姐妹媳]/;
const MEN = /[男丈爸父爷哥弟婿]|老公|公公|外公|儿子|孙子/;

/** What is true of everybody, or what the almanac says; all else is told from the chart of whom it is about. */
const OF_ALL: readonly Topic[] = ["择日", "时辰", "健康", "自己", "问候", "平安", "题外", "不懂", "急救", "危急"];
/** Of love the own chart tells only what is one's own. */
const OF_LOVE = ["", "桃花", "结婚", "脱单", "早晚", "婚数", "复合", "分开", "儿女婚事"];

/** A child's own record may be open. */
const CHILDREN = ["孩子", "宝宝"];
const PARTNERS = ["老公", "老婆", "老伴", "对象", "男朋友", "女朋友"];

/** Of their children parents speak without naming them. */
const OF_CHILDREN = ["孩子学习", "儿女婚事"];
const whoseIn = ({ whose, matter = "", person, now }: Heard): string | undefined =>
  whose ?? (OF_CHILDREN.includes(matter) && !isPupil(person, yearAt(now)) ? "孩子" : undefined);

/** Whether only the chart of somebody else could tell. A record that is not the member's may be that of whom they name. */
function isOthers(heard: Heard): boolean {
  const { topic, matter = "", person, question, time, now } = heard;
  const whose = whoseIn(heard);
  // What a year holds for an animal needs no chart, nor do the colours and the gods of a day.
  if (!whose || (topic === "太岁" && /属[^于什哪]/.test(question))) return false;
  if (time?.unit === "day" && (topic === "五行" || topic === "方位")) return false;
  // It says itself where the name of a child comes from.
  if (topic === "五行" && matter === "孩子取名") return false;
  if (CHILDREN.includes(whose) && isChild(person, yearAt(now))) return false;
  if (!person.isOwn && !(person.gender === 1 ? MEN : WOMEN).test(whose)) return false;
  return topic === "感情" ? !PARTNERS.includes(whose) && OF_LOVE.includes(matter) : !OF_ALL.includes(topic);
}

/** Whether somebody asks about themselves whose own record is another one. */
export const isElsewhere = ({ topic, isSelf, person }: Heard): boolean =>
  isSelf === true && person.isOwnElsewhere === true && !OF_ALL.includes(topic);

/** 问您自己，请换成您本人的档案; before it what is true of everybody. */
function ofSelf(talk: Talk): Found {
  const who = talk.person.gender === 1 ? "她" : "他";
  const always = textFor(talk);
  const whose = `现在打开的是${who}的档案，不是您本人的。`;
  return {
    lead: always || whose,
    rest: [always && whose, `想问您自己，请从右上角换成您本人的档案；想问${who}，把“我”换成“${who}”就好。`],
    facts: ["问的是会员本人，打开的是别人的命盘"],
  };
}

/**
 * 这要看老公自己的命盘, and what helps without it; that alone to whoever has heard so, or tells of a case. For 太岁 an animal
 * is enough.
 */
function ofOthers(heard: Heard): Found {
  const { topic, told } = heard;
  const whose = whoseIn(heard) ?? "";
  const facts = [`问的是${whose}，这里没有${whose}的命盘`];
  if (topic === "太岁") return { lead: `犯不犯太岁只看属相：说一声${whose}属什么，我马上告诉您。`, facts };
  const { any = [], undecided } = matterOf(heard) ?? {};
  const ofCase = textOfCase(heard);
  const advice = unsaid(told, ...[ofCase, ...(undecided ? [] : any)].filter((text) => !text.includes("您")));
  const missing = filled(phrases.others, { "@": whose });
  const isEnough = advice !== "" && ((advice === ofCase && !asksWhether(heard.question)) || !isNewIn(told, missing));
  return isEnough ? { lead: advice, facts } : { lead: missing, rest: [advice], facts };
}

const DATE = /(?<!\d)((?:19|20)?\d\d)[年./-](?:[农阴]历)?(\d{1,2})[月./-](\d{1,2})/;
/** 1988年3月2日 男 and 88年3月2号生的, but not the day of a wedding, or on which somebody had a child. */
const IS_BIRTH = /出生|生[的日]|[日号点时\d]生(?![了过孩娃宝小意])|(?<![一-龥])[男女](?![一-龥])/;

/** Whether a birth is written out, by either calendar, that is not the one whose chart is open. */
function isOtherBirth({ topic, question, person, now }: Heard): boolean {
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
const ofOtherBirth = (): Found => ({
  lead: "这个生日和打开的档案对不上，我手上没有它的命盘。",
  rest: ["光说生日我排不了盘：点右上角，新增一份档案，把它填进去，选中再问我就好。"],
  facts: ["问的是另一个生日，这里没有它的命盘"],
});

/** Nobody tells children of these. */
export const FOR_ADULTS: readonly Topic[] = ["感情", "事业", "财富"];

/** Whether it is about somebody who is a child at the time that is asked about. */
const isAboutChild = ({ time, person, now }: Heard) =>
  isChild(person, time && "year" in time ? time.year : time?.unit === "years" ? time.from : yearAt(now));

function childhood(heard: Heard): Found {
  const character = topics.性格[""]({ ...heard, topic: "性格", matter: undefined });
  const called = heard.topic === "感情" ? "感情" : heard.topic === "财富" ? "钱" : "工作";
  return { ...ledBy(`年纪还小，${called}的事不急，先看性情和天分。`, character), questions: ["我的学业运如何？"] };
}

/** What there is to say where the chart that is open does not tell it: it is that of somebody else, or of a child. */
export function withoutChart(heard: Heard): Found | undefined {
  if (isElsewhere(heard)) return ofSelf(heard);
  if (isOthers(heard)) return ofOthers(heard);
  if (isOtherBirth(heard)) return ofOtherBirth();
  return FOR_ADULTS.includes(heard.topic) && isAboutChild(heard) ? childhood(heard) : undefined;
}

/** 您 is the member, and so is 我 in what to ask next; anybody else is spoken of. */
export const spokenOf = (text: string, { person, isSelf }: Heard, who: "您" | "我" = "您"): string =>
  person.isOwn || isSelf ? text : text.replaceAll(who, person.gender === 1 ? "她" : "他");

export function addressed(found: Found, heard: Heard): Found {
  const inWords = (text: string) => spokenOf(text, heard);
  const { lead, rest = [], table } = found;
  return {
    ...found,
    lead: inWords(inOne(lead)),
    rest: rest.map(inWords),
    ...(table && { table: { head: table.head.map(inWords), rows: table.rows.map((row) => row.map(inWords)) } }),
  };
}
