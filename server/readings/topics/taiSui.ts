import {
  BRANCH_CLASHES,
  BREAKS,
  HARMS,
  isIn,
  PUNISHMENTS,
  pillarOfYear,
  SELF_PUNISHMENTS,
} from "#engines/bazi/index.ts";
import { EarthBranch } from "#engines/kairal/index.ts";
import { yearAt } from "../moments.ts";
import { bold, type Found, listed, type Talk, wordingOf } from "../Talk.ts";

/** What the branch of a year does to that of a birth year, the strongest first. */
export function encounters(year: string, own: string): string[] {
  return [
    year === own ? "值" : "",
    isIn(year, own, BRANCH_CLASHES) ? "冲" : "",
    isIn(year, own, PUNISHMENTS) || (year === own && SELF_PUNISHMENTS.includes(own)) ? "刑" : "",
    isIn(year, own, HARMS) ? "害" : "",
    isIn(year, own, BREAKS) ? "破" : "",
  ].filter(Boolean);
}

export const MEANS: Readonly<Record<string, string>> = {
  值: "就是本命年，旧说变动多、心思杂",
  冲: "旧说变动多，搬家、换岗、出远门的事容易凑到一起",
  刑: "旧说容易和人较劲，话赶话",
  害: "旧说容易被小事绊住，帮忙的人也会添乱",
  破: "旧说计划容易改，花费零碎",
};
const ADVICE = [
  "办法很平常：大的决定多想一晚，证件和合同收好，按时体检。红绳愿意戴就戴，不必花钱“化解”。",
  "全国十二分之一的人和您一样，照样升职、结婚、过日子。留出余地就够了。",
];

const ZODIACS = "鼠牛虎兔龙蛇马羊猴鸡狗猪";

/** Whether a year offends the one of a birth, by its branch alone. */
export function taiSui({ person, question, time, told, now }: Talk): Found {
  const thisYear = yearAt(now);
  const named = /属?([鼠牛虎兔龙蛇马羊猴鸡狗猪])/.exec(question)?.[1];
  const branch = named
    ? EarthBranch.fromName("子丑寅卯辰巳午未申酉戌亥".charAt(ZODIACS.indexOf(named)))
    : person.chart.pillars[0].getEarthBranch();
  const animal = branch.getZodiac().getName();
  const who = named ? `属${animal}的人` : "您";
  const branchOf = (year: number) => pillarOfYear(year).getEarthBranch();
  const of = (year: number) => encounters(branchOf(year).getName(), branch.getName());
  const ahead = Array.from({ length: 12 }, (_, i) => thisYear + i).filter((year) => of(year).length > 0);
  const inWords = (year: number) => `${year}年（${of(year).join("、")}）`;
  const facts = [`生肖${animal}，太岁：${ahead.map(inWords).join("，")}`];
  const steps = [`生年地支${branch}，属${animal}。`];

  if (time?.unit === "years") {
    const wanted = /冲|值|刑|害|破/.exec(question)?.[0] ?? "";
    const years = ahead.filter((year) => !wanted || of(year).includes(wanted));
    const rest = ahead.filter((year) => !years.includes(year));
    return {
      answer: `${bold(years.length > 0 ? `下一个${wanted ? `${wanted}太岁` : "犯太岁"}的年份是${years[0]}年。` : "往后十二年里没有。")} ${
        rest.length > 0
          ? `别的年份里，${listed(rest.map(inWords))}也沾一点边。`
          : years.length > 1
            ? `再往后是${listed(years.slice(1).map(inWords))}。`
            : ""
      }${wordingOf(ADVICE, told)}`,
      steps,
      facts,
    };
  }
  if (!time && /化解|怎么办|红绳|拜太岁/.test(question)) {
    return {
      answer: `${bold("不用专门化解，把日子过稳就是化解。")} 犯太岁只是说那一年的地支和出生年的地支合不来，${ADVICE[0] ?? ""}${ahead[0] ? `${who}下一次是${inWords(ahead[0])}。` : ""}`,
      steps,
      facts,
    };
  }
  // 本命年能结婚吗
  if (/本命年.*[能可适要]/.test(question)) {
    const own = ahead.find((each) => of(each).includes("值"));
    return {
      answer: `${bold("照常就好，本命年只是属相轮到一回，什么都不耽误。")} ${own ? `${who}下一个本命年是${own}年。` : ""}${ADVICE[0]}`,
      steps,
      facts,
    };
  }
  const year = time && "year" in time ? time.year : thisYear;
  const found = of(year);
  const isOwnYear = /本命年/.test(question);
  const zodiac = branchOf(year).getZodiac();
  const next = ahead.find((each) => each > year);
  const lead =
    found.length > 0
      ? isOwnYear && !found.includes("值")
        ? `不是，${year}年属${zodiac}，不过${who}${found.join("、")}太岁。`
        : `${isOwnYear ? "是的，" : ""}${year}年${who}${found.join("、")}太岁。`
      : isOwnYear
        ? `不是，${year}年是${zodiac}年，${who}属${animal}。`.replace(`属${animal}的人属`, "说的是属")
        : `${year}年${who}不犯太岁。`;
  return {
    answer: [
      bold(lead),
      " ",
      found.length > 0
        ? `${MEANS[found[0] ?? ""]}。${wordingOf(ADVICE, told)}`
        : `${year}年的地支是${branchOf(year)}，和${branch}不冲不犯，照常过就好。`,
      found.length === 0 && next ? `下一次沾边的是${inWords(next)}。` : "",
    ].join(""),
    steps: [
      ...steps,
      `${year}年地支${branchOf(year)}，${found.length > 0 ? `与${branch}相${found.join("、")}` : `与${branch}没有冲刑害破`}。`,
    ],
    facts,
  };
}
