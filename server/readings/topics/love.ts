/*
 * Answers questions about love and marriage: what partner suits a person, which years are good,
 * when 桃花 comes, whether a wedding day is favoured and how two animals get along. `general` is the
 * common answer for this part of life, and several readings put a sentence before it or add one to
 * it. `natureOf` supplies the traits, steps and facts that `general` and the answers about
 * partners and blossoms share. The time in the question decides which way many of the readings go.
 */
import { ageIn, standOut } from "#engines/bazi/index.ts";
import { almanacYiJi } from "#engines/days/index.ts";
import { ANIMALS } from "../animals.ts";
import { cardsOf } from "../cards.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type ScoredYear, YEARS_AHEAD, yearAt, yearsOf } from "../moments.ts";
import type { Person } from "../Person.ts";
import { palaceIn } from "../palaces.ts";
import { partOfLife, toParents } from "../partOfLife.ts";
import { hasBlossom, selfStep } from "../reasons.ts";
import { type Found, ledBy, listed, namedIn, type Readings, type Talk } from "../Talk.ts";
import { goodYears } from "../times/wordings.ts";
import { pillarsWith } from "./spirits.ts";

const general = partOfLife("感情", (talk) => {
  // The two sentences are taken out here, so that only `steps` and `facts` are spread into the
  // answer.
  const { partner, together, ...known } = natureOf(talk);
  return {
    ...known,
    lead: phrases.love[cardsOf(talk.person).qingGan.found.standing],
    rest: [partner, together, goodYears(talk, "感情")],
    besides: partner + together,
    questions: ["感情哪几年最顺？", "我和哪个生肖最配？"],
  };
});

export const love: Readings = {
  "": general,
  // The type of partner does not depend on a time, so a question with a time gets the general
  // answer.
  配偶: (talk) => (talk.time ? general(talk) : partnerOf(talk)),
  桃花: blossoms,
  脱单: (talk) => withBlossoms(talk, general(talk)),
  结婚: (talk) => (talk.time?.unit === "day" ? weddingDay(talk, talk.time.day) : general(talk)),
  儿女婚事: toParents(general),
  早晚: earlyOrLate,
  婚姻宫: (talk) => palaceIn(talk, "夫妻"),
  生肖: animals,
};

function natureOf({ person }: Talk) {
  const { found, peiOuTeDian } = cardsOf(person).qingGan;
  const partner = `和您合得来的人，多半${peiOuTeDian.join("、")}。`;
  return {
    ...{ partner, together: `相处中，${found.advice}` },
    steps: [selfStep(person), found.fact],
    facts: [`感情：${found.fact}${found.words}${partner}`],
  };
}

function partnerOf(talk: Talk): Found {
  const { partner, together, ...known } = natureOf(talk);
  const advice = "这说的是合得来的类型，遇见的人是一个一个的，别拿它去筛人。";
  return { ...known, lead: partner, rest: [together, advice, goodYears(talk, "感情")] };
}

/**
 * Both ends are included, and without `to` the search runs as far as `yearsOf` reaches. Years that
 * `yearsOf` does not give cannot appear, with or without 桃花.
 */
const blossomYears = (person: Person, from: number, to = Number.POSITIVE_INFINITY): ScoredYear[] =>
  yearsOf(person, "感情").filter(({ year, pillar }) => year >= from && year <= to && hasBlossom(pillar, person));

/** Whether the birth has 桃花, or a year that is asked about. */
function blossoms(talk: Talk): Found {
  const { person, time, now } = talk;
  // One year gets yes or no, and any other kind of time a list of years. Both are put before the
  // general answer, asked as 脱单; only without a time does the birth itself decide.
  if (time?.unit === "year") return ledBy(blossomIn(person, time.year), general({ ...talk, matter: "脱单" }));
  if (time) return ledBy(blossomsIn(talk), general({ ...talk, matter: "脱单" }));
  const has = pillarsWith(person, "桃花").length > 0;
  const next = blossomYears(person, yearAt(now)).slice(0, 2);
  const { steps, facts } = natureOf(talk);
  return {
    lead: has ? "命里带着桃花，人缘好，容易让人有好感。" : "命里没有桃花星，您的好感多半是相处久了来的。",
    rest: [
      next.length > 0 ? `往后带桃花的是${listed(next.map(({ year }) => `${year}年`))}，认识人的机会多些。` : "",
      "桃花说的是人缘，成不成还看两个人怎么处。",
    ],
    ...{ steps, facts },
  };
}

function blossomIn(person: Person, year: number): string {
  // The search starts at the year asked about, so a first hit in that very year means yes, and a
  // later one is the next. This needs `yearsOf` to go upwards. For 2026 with a first hit in 2028,
  // the answer is no, and 2028 is named.
  const [next] = blossomYears(person, year);
  if (next?.year === year) return `有，${year}年带桃花，认识人的机会多。`;
  // Nothing is claimed about a year that was not looked at.
  if (!yearsOf(person, "感情").some((each) => each.year === year)) return "";
  return next ? `${year}年不带桃花，下一个桃花年是${next.year}年。` : `${year}年不带桃花。`;
}

/** Which of a stretch of years have 桃花. */
function blossomsIn({ person, time, now }: Talk): string {
  if (time?.unit !== "years") return "";
  // Years gone by are cut off: 2020 to 2030, asked about in 2025, is searched from 2025 on, and at
  // most two years are named.
  const years = blossomYears(person, Math.max(time.from, yearAt(now)), time.to).slice(0, 2);
  return years.length > 0 ? `带桃花的是${listed(years.map(({ year }) => `${year}年`))}。` : "";
}

function withBlossoms(talk: Talk, found: Found): Found {
  return { ...found, rest: [blossomsIn(talk), ...(found.rest ?? [])] };
}

/** For a wedding the almanac has its say too. */
function weddingDay(talk: Talk, day: number): Found {
  const { yi, ji } = almanacYiJi(day);
  const verdict = yi.includes("嫁娶")
    ? "黄历上这天宜嫁娶。"
    : ji.includes("嫁娶")
      ? "黄历上这天忌嫁娶，讲究的话换一天。"
      : "黄历上这天嫁娶不宜也不忌。";
  const { rest = [], ...found } = general(talk);
  return { ...found, rest: [...rest, verdict] };
}

/** The ages at which people marry, and what counts as early. */
const MARRYING = { from: 22, to: 45, early: 28 };

function earlyOrLate({ person, now }: Talk): Found {
  // Only this year and later ones at ages 22 to 45 are compared, and no more than `YEARS_AHEAD` of
  // them. If no year stands out, the answer takes no side. A best age of 27 counts as early, 28 as
  // late.
  const ahead = yearsOf(person, "感情")
    .filter(({ year, age }) => year >= yearAt(now) && age >= MARRYING.from && age <= MARRYING.to)
    .slice(0, YEARS_AHEAD);
  // 什么时候结婚 names it, too.
  const [best] = standOut(ahead, 3).good;
  const rest = ["早晚都有人过得好，比岁数要紧的，是两个人对钱、孩子和父母的想法合不合得来。"];
  if (!best) return { lead: "不用论早晚，遇见合适的人就是正好。", rest };
  const when = best.age < MARRYING.early ? "早一点" : "晚一点";
  return {
    lead: `${when}更合适，${best.age}岁前后（${best.year}年）感情最顺。`,
    rest,
    steps: [selfStep(person), `比较了${ahead[0]?.age}到${ahead.at(-1)?.age}岁之间的每一年。`],
    facts: [`感情最顺的年份：${best.year}年，${ageIn(best.year, person.chart)}岁`],
  };
}

/** 我属鸡他属什么, but not 我属鸡他也属鸡 */
const OWN_ALONE = new RegExp(`^[^属都]*我属([${ANIMALS}])(?!.*(属[${ANIMALS}]|[也都同]))`);

function meetingOf(one: string, other: string): string {
  // The sums need places counted from 鼠 as 0. Six apart clash; four or eight apart match, and so
  // do pairs whose sum leaves 1 when divided by 12, as 虎 2 and 猪 11 do with 13. 鸡 9 and 狗 10 give
  // 19, which leaves 7, so they are ordinary.
  const [first, second] = [one, other].map((animal) => ANIMALS.indexOf(animal)) as [number, number];
  const distance = Math.abs(first - second);
  if (distance === 6) return "相冲，说的是两个人都急，容易顶起来";
  return distance === 4 || distance === 8 || (first + second) % 12 === 1 ? "是相合的" : "不合也不冲，平平常常";
}

/** What people say of the animals of two births, and what it is worth. */
function animals(talk: Talk): Found {
  const { person } = talk;
  const branch = person.chart.pillars[0].getEarthBranch();
  const own = branch.getZodiac().getName();
  // The third animal on the card is the closest match, so it is moved to the front for the steps
  // and facts. The copy with `isOver` unset leaves the person of the talk as it is.
  const [one, other, closest] = cardsOf({ ...person, isOver: false }).qingGan.shuXiangJianYi;
  const friends = [closest, one, other];
  const foe = branch.getOpposite().getZodiac().getName();
  // 我属鸡跟属狗的合吗 names both.
  const all = Array.from(ANIMALS, (animal) => `属${animal}`);
  const isOwnAlone = OWN_ALONE.exec(talk.question)?.[1] === own;
  const named = isOwnAlone ? [] : namedIn(talk, all).map((animal) => animal.slice(1));
  // Two named animals are compared with each other, a single one with the person's own. If none is
  // left, `second` is undefined and the answer lists the best matches.
  const [first = own, second] = named.length > 1 ? named : [own, ...named];
  return {
    lead: /化解|怎么破|破解/.test(talk.question)
      ? "不用化解，属相不合拆不散谁，也帮不了谁。"
      : second
        ? `属${first}和属${second}，旧说${meetingOf(first, second)}。`
        : `您属${own}，旧说最合的是属${closest}的，其次是属${one}、属${other}的。`,
    rest: ["这个说法只看出生年的一个字，同属相的人千千万万。", "两个人合不合适，看吵完架谁先递台阶，比看属相准。"],
    steps: [`年支${branch}属${own}，与${friends.join("、")}合，与${foe}冲。`],
    facts: [`生肖：${own}；相合：${friends.join("、")}；相冲：${foe}`],
  };
}
