import { ageIn } from "#engines/bazi/index.ts";
import { almanacYiJi } from "#engines/days/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { yearAt, yearsOf } from "../moments.ts";
import { hasBlossom, selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";
import { cardsOf, factAndWords, standingIn } from "./cards.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter } from "./matter.ts";
import { pillarsWith } from "./shensha.ts";
import { goodYears } from "./wordings.ts";
import { palaceIn } from "./ziwei.ts";

export function love(talk: Talk): Found {
  const { person, time, matter, question, now } = talk;
  if (matter === "生肖") return animals(talk);
  if (matter === "婚姻宫") return palaceIn(talk, "夫妻");
  if (matter === "早晚") return earlyOrLate(talk);
  if (time?.unit === "day" && matter === "结婚") return weddingDay(talk, time.day);
  if (time) return inTime(talk, time, "感情");
  if (/几月/.test(question)) return inTime(talk, { unit: "year", year: yearAt(now) }, "感情");
  const { qingGan } = cardsOf(person);
  const [fact, text] = factAndWords(qingGan.explain);
  const [nature = "", advice = ""] = text.split("；");
  const partner = `与您相配的人，多半${qingGan.peiOuTeDian.join("、")}。`;
  const together = advice && `相处中，${advice}`;
  const steps = [selfStep(person), fact];
  const facts = [`感情：${fact}${text}${partner}`];
  if (matter === "配偶")
    return {
      answer: `${bold(partner)} ${together}这说的是合得来的类型，遇见的人是一个一个的，别拿它去筛人。${goodYears(talk, "感情")}`,
      steps,
      facts,
    };
  if (/桃花/.test(question)) return { answer: blossoms(talk), steps, facts };
  const about = aboutMatter(talk, "感情", partner + together);
  if (about) return { steps, ...about, facts: [...facts, ...(about.facts ?? [])] };
  const opening = (phrases.love as Readonly<Record<string, string>>)[standingIn(fact)] ?? nature;
  return {
    answer: [bold(opening), " ", partner, together, goodYears(talk, "感情")].join(""),
    steps,
    facts,
    questions: ["感情哪几年最顺？", "我和哪个生肖最配？"],
  };
}

/** Whether the birth has 桃花, and when it comes. */
function blossoms({ person, now }: Talk): string {
  const has = pillarsWith(person, "桃花").length > 0;
  const years = yearsOf(person, "感情").filter(({ year, pillar }) => year >= yearAt(now) && hasBlossom(pillar, person));
  const lead = has ? "命里带着桃花，人缘好，容易让人有好感。" : "命里没有桃花星，您的好感多半是相处久了来的。";
  const next = years.slice(0, 2).map(({ year }) => `${year}年`);
  return `${bold(lead)} ${next.length > 0 ? `往后带桃花的是${listed(next)}，认识人的机会多些。` : ""}桃花说的是人缘，成不成还看两个人怎么处。`;
}

/** For a wedding the almanac has its say too. */
function weddingDay(talk: Talk, day: number): Found {
  const { yi, ji } = almanacYiJi(day);
  const verdict = yi.includes("嫁娶")
    ? "黄历上这天宜嫁娶。"
    : ji.includes("嫁娶")
      ? "黄历上这天忌嫁娶，讲究的话换一天。"
      : "黄历上这天嫁娶不宜也不忌。";
  const { answer, ...found } = inTime(talk, { unit: "day", day }, "感情");
  return { ...found, answer: answer + verdict };
}

const ANIMALS = "鼠牛虎兔龙蛇马羊猴鸡狗猪";

/** The ages at which people marry, and what counts as early. */
const MARRYING = { from: 22, to: 45, early: 28 };

function earlyOrLate({ person, now }: Talk): Found {
  const ages = yearsOf(person, "感情")
    .filter(({ year, age }) => year >= yearAt(now) && age >= MARRYING.from && age <= MARRYING.to)
    .sort((one, other) => other.score - one.score || one.year - other.year);
  const [best] = ages;
  const advice = "早晚都有人过得好，比岁数要紧的，是两个人对钱、孩子和父母的想法合不合得来。";
  if (!best) return { answer: `${bold("到了这个年纪，不用再论早晚，遇见合适的人就是正好。")} ${advice}` };
  return {
    answer: `${bold(`${best.age < MARRYING.early ? "早一点" : "晚一点"}更合适，${best.age}岁前后（${best.year}年）感情最顺。`)} ${advice}`,
    steps: [selfStep(person), `比较了${MARRYING.from}到${MARRYING.to}岁之间的每一年。`],
    facts: [`感情最顺的年份：${best.year}年，${ageIn(best.year, person.chart)}岁`],
  };
}

function meetingOf(one: string, other: string): string {
  const [first, second] = [one, other].map((animal) => ANIMALS.indexOf(animal)) as [number, number];
  const distance = Math.abs(first - second);
  if (distance === 6) return "相冲，说的是两个人都急，容易顶起来";
  return distance === 4 || distance === 8 || (first + second) % 12 === 1 ? "是相合的" : "不合也不冲，平平常常";
}

/** What people say of the animals of two births, and what it is worth. */
function animals({ person, question }: Talk): Found {
  const branch = person.chart.pillars[0].getEarthBranch();
  const own = branch.getZodiac().getName();
  const [one, other, closest] = cardsOf({ ...person, isOver: false }).qingGan.shuXiangJianYi;
  const friends = [closest, one, other];
  const foe = branch.getOpposite().getZodiac().getName();
  // 我属鸡跟属狗的合吗 names both.
  const named = Array.from(question.matchAll(/属([鼠牛虎兔龙蛇马羊猴鸡狗猪])/g), ([, animal = ""]) => animal);
  const [first = own, second] = named.length > 1 ? named : [own, ...named];
  const verdict = second
    ? `属${first}和属${second}，旧说${meetingOf(first, second)}。`
    : `您属${own}，旧说最合的是属${closest}的，其次是属${one}、属${other}的。`;
  return {
    answer: `${bold(verdict)} 这个说法只看出生年的一个字，同属相的人千千万万。两个人合不合适，看吵完架谁先递台阶，比看属相准。`,
    steps: [`年支${branch}属${own}，与${friends.join("、")}合，与${foe}冲。`],
    facts: [`生肖：${own}；相合：${friends.join("、")}；相冲：${foe}`],
  };
}
