import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf, textFor, textOfCase } from "../readings/matters.ts";
import { yearAt } from "../readings/moments.ts";
import { isChild, isPupil } from "../readings/Person.ts";
import { asksWhether, type Found, filled, type Talk } from "../readings/Talk.ts";
import { isNewIn, unsaid } from "../readings/told.ts";
import type { Topic } from "../readings/topics.ts";
import { childhood, FOR_ADULTS, isAboutChild } from "./childhood.ts";
import { isOtherBirth, ofOtherBirth } from "./otherBirth.ts";
import type { Heard } from "./understanding/Understood.ts";
import { MEN, WOMEN } from "./understanding/whoseMeant.ts";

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

/** What there is to say where the chart that is open does not tell it: it is that of somebody else, or of a child. */
export function withoutChart(heard: Heard): Found | undefined {
  if (isElsewhere(heard)) return ofSelf(heard);
  if (isOthers(heard)) return ofOthers(heard);
  if (!OF_ALL.includes(heard.topic) && isOtherBirth(heard)) return ofOtherBirth();
  return FOR_ADULTS.includes(heard.topic) && isAboutChild(heard) ? childhood(heard) : undefined;
}
