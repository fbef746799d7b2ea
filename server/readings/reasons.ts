import { BRANCH_CLASHES, COMBINED_BRANCHES, isIn, shenshaOf } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { type God, godsOf } from "../explain/godsOf.ts";
import { atEveryAge } from "../explain/wordings.ts";
import phrases from "./data/phrases.json" with { type: "json" };
import { isLower, isUpper, type Place, type Subject } from "./moments.ts";
import { elementAs, isChild, isRetired, type Person } from "./Person.ts";

const NO_MATTER = "影响不大";

/** Welcome and as a burden. Work goes by what a time brings in all. */
const EFFECTS: Readonly<Partial<Record<Subject, Readonly<Record<string, readonly string[]>>>>> = phrases.gods;

/** What a ten god brings to a part of life. */
function effectOf({ god, tone }: God, subject: Subject): string {
  const [welcome, burden] = (EFFECTS[subject] ?? EFFECTS.运势)?.[god] ?? [];
  return (tone === "喜" ? welcome : tone === "忌" ? burden : NO_MATTER) ?? NO_MATTER;
}

/** What a pillar brings to a part of life, without its ten gods: 有人教，有人帮；想得多，做得少 */
export function effectsOf(pillar: SixtyCycle, subject: Subject, { self }: Person): string {
  const effects = godsOf(pillar, self).map((god) => effectOf(god, subject));
  return [...new Set(effects)].filter((effect) => effect !== NO_MATTER).join("；") || "平平常常，照着习惯过";
}

const NAMES = { decade: "", year: "年", month: "月", day: "日" };

/** What counts along with the pillar of a time. */
const AROUND = { decade: "这十年的流年", year: "这步运", month: "这一年", day: "这个月" };

/** A time and how it stands among others. */
interface Standing {
  readonly pillar: SixtyCycle;
  readonly unit: keyof typeof NAMES;
  readonly place: Place;
}

/** What a ten god brings in a year. Children and old people have no business. */
function effectIn(year: number, god: God, subject: Subject, person: Person): string {
  const isWithoutWork = isChild(person, year) || isRetired(person, year);
  return subject === "运势" && god.tone !== "平" && isWithoutWork
    ? atEveryAge(god).slice(0, -1)
    : effectOf(god, subject);
}

/**
 * What the pillar of a time brings somebody: 丁未年，丁火是偏财，…；未中己土是七杀，…。 Where that alone does not make the time
 * good or hard, it says what does.
 */
export function reasonOf({ pillar, unit, place }: Standing, subject: Subject, person: Person, year: number): string {
  const [stem, branch] = godsOf(pillar, person.self);
  const heaven = pillar.getHeavenStem();
  const hidden = pillar.getEarthBranch().getHideHeavenStemMain();
  const name = NAMES[unit] && `${pillar}${NAMES[unit]}，`;
  if (stem.tone === "平" && branch.tone === "平") {
    const whence = isUpper(place) ? `顺在${AROUND[unit]}` : isLower(place) ? `累在${AROUND[unit]}` : "照常过就好";
    return `${name}天干地支对您${NO_MATTER}，${whence}。`;
  }
  const isByPartner = subject === "感情" && partnerReason(pillar, person) !== "";
  const joint = isByPartner ? "" : jointOf([stem, branch], { unit, place });
  const effect = (god: God) => effectIn(year, god, subject, person);
  if (stem.god === branch.god) return `${name}${joint}天干地支都是${stem.god}，${effect(stem)}。`;
  const first = `${heaven}${heaven.getElement()}是${stem.god}，${effect(stem)}`;
  const turn = new Set([stem.tone, branch.tone]).size === 2 && stem.tone !== "平" && branch.tone !== "平";
  const second = `${pillar.getEarthBranch()}中${hidden}${hidden.getElement()}是${branch.god}，${effect(branch)}`;
  return `${name}${joint}${first}；${turn ? "不过" : ""}${second}。`;
}

function jointOf(gods: readonly God[], { unit, place }: Omit<Standing, "pillar">): string {
  const has = (tone: God["tone"]) => gods.some((god) => god.tone === tone);
  if (isUpper(place) && !has("喜")) return `好在${AROUND[unit]}托着：`;
  if (isLower(place) && !has("忌")) return `本身不算差，累在${AROUND[unit]}：`;
  return "";
}

/** What a year's branch does to that of the birth's day, which stands for the partner. */
export function partnerReason(pillar: SixtyCycle, { chart }: Person): string {
  const [own, other] = [chart.pillars[2].getEarthBranch().getName(), pillar.getEarthBranch().getName()];
  if (isIn(own, other, COMBINED_BRANCHES)) return `${other}和您的夫妻宫${own}相合，相处容易亲近。`;
  if (isIn(own, other, BRANCH_CLASHES)) return `${other}和您的夫妻宫${own}相冲，话要慢慢说。`;
  return "";
}

/** Whether a year has 桃花. */
export const hasBlossom = (pillar: SixtyCycle, { known, gender }: Person) =>
  shenshaOf(pillar, known, gender).includes("桃花");

/** 日主癸水，弱：喜金，用水，忌土。 */
export function selfStep(person: Person): string {
  const day = person.chart.pillars[2].getHeavenStem();
  const roles = ["喜神", "用神", "忌神"].map((role) => role.charAt(0) + elementAs(person, role));
  return `日主${day}${day.getElement()}，${person.judgements.qiangRuo}：${roles.join("，")}。`;
}

/** What an element does for the stem of the day, by the ten gods that it is. */
const DOES: Readonly<Record<string, string>> = {
  印星: "@生它",
  比劫: "@和它同一行",
  食伤: "@由它来生",
  财星: "@归它管",
  官杀: "@管着它",
};

/** Why these elements are welcome: 您的日主是辛金，力量偏轻，要有人帮：金和它同一行，土生它。 */
export function groundOf({ chart, judgements }: Person): string {
  const { qiangRuo, xiJiList, reasons } = judgements;
  if (reasons.xiJi.startsWith("自选")) return "喜忌是您自己选的。";
  const day = chart.pillars[2].getHeavenStem();
  const welcome = ["用神", "喜神"].flatMap((role) => xiJiList.filter(({ title }) => title === role));
  const isHelped = welcome.every(({ desc }) => desc === "印星" || desc === "比劫");
  const isStrong = qiangRuo.includes("强");
  const stands =
    qiangRuo === "均衡"
      ? "不强不弱，要两边找平"
      : isHelped === isStrong
        ? "顺着命盘里最旺的走"
        : isStrong
          ? "力量足，要有地方使"
          : "力量偏轻，要有人帮";
  const does = welcome.map(({ desc, wuXing }) => (DOES[desc] ?? "").replace("@", wuXing));
  return `您的日主是${day}${day.getElement()}，${stands}：${does.join("，")}。`;
}

/** 丁是偏财，为仇神；未中己土是七杀，为忌神。 */
export function pillarStep(pillar: SixtyCycle, { self }: Person): string {
  const [stem, branch] = godsOf(pillar, self);
  const hidden = pillar.getEarthBranch().getHideHeavenStemMain();
  const ofBranch = `${pillar.getEarthBranch()}中${hidden}${hidden.getElement()}是${branch.god}，为${branch.role}`;
  return `${pillar.getHeavenStem()}是${stem.god}，为${stem.role}；${ofBranch}。`;
}
