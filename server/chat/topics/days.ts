/*
 * Answers which day, which hour and which direction suit a person, from the almanac, the birth
 * chart and the life gua. Days travel as plain day numbers, so ranges and weekdays are simple
 * arithmetic, and become dates only for wording or for a snapshot. A question about days is either
 * settled for one day, with or without an undertaking, or answered by ranking the suitable days of
 * a period. Beside the answer go the steps that led to it and the bare facts, and many closing
 * remarks pass through `unsaid` together with what was told before.
 */
import { chartedYear, lifeGua } from "#engines/bazi/index.ts";
import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { almanacYiJi, buildSnapshot, dayFortune } from "#engines/days/index.ts";
import { SixtyCycle, SolarDay } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { bestHour } from "../../energy/bestHour.ts";
import undertakings from "../data/undertakings.json" with { type: "json" };
import type { Person } from "../Person.ts";
import { bold, type Found, listed, type Talk, unsaid } from "../Talk.ts";
import { dayAt } from "../timeIn.ts";

// What the almanac says of days, hours and directions.

const date = (day: number) => {
  const [, month, date] = fromDayNumber(day);
  return `${month}月${date}日`;
};
/**
 * Day numbers divisible by seven are Mondays, so remainders 5 and 6 are the weekend; `chooseDay`
 * relies on the same count.
 */
const weekday = (day: number) => `周${"一二三四五六日".charAt(modulo(day, 7))}`;

/**
 * The order of the data matters: `chooseDay` takes the first undertaking with any word in the
 * question, so an earlier entry wins where two would match.
 */
const all = Object.entries(undertakings).map(([name, { words, yi }]) => ({ name, words: words.split(" "), yi }));

/** So many days are looked through when nobody says which. */
const AHEAD = 30;
const NAMED = 5;

/** Whether a day clashes with the day of a birth. */
const clashes = (day: number, { chart }: Person) =>
  SixtyCycle.ofDay(day).getEarthBranch().getOpposite().equals(chart.pillars[2].getEarthBranch());

/** The days for something: the month or the lunar day that is asked for, else the next thirty. */
function daysAsked({ time, now }: Talk): readonly number[] {
  // Today counts as the first of the thirty days, so the last one is today + 29.
  const today = dayAt(now);
  if (time?.unit === "month") {
    const first = toDayNumber(time.year, time.month, 1);
    // The first day of the following month, as an exclusive end. For December, 12 % 12 + 1 gives
    // 1, and the year goes up by one.
    const next = toDayNumber(time.month === 12 ? time.year + 1 : time.year, (time.month % 12) + 1, 1);
    // In the current month days already past are left out, and a later month starts at its first.
    // A month that is over is held to its last day, so the list is never empty.
    const start = Math.max(first, Math.min(today, next - 1));
    return Array.from({ length: next - start }, (_, i) => start + i);
  }
  return Array.from({ length: AHEAD }, (_, i) => today + i);
}

export function chooseDay(talk: Talk): Found {
  const { person, question, time, now, told } = talk;
  const undertaking = all.find(({ words }) => words.some((word) => question.includes(word)));
  const lunar = /初[一二三四五六七八九十]|十五/.exec(question)?.[0];
  // An exact day goes before a lunar one. A lunar day is looked up by name in the month asked for
  // or the next thirty days; if none there bears it, `asked` stays undefined and the question is
  // handled as one without a day.
  const asked =
    time?.unit === "day"
      ? time.day
      : lunar === undefined
        ? undefined
        : daysAsked(talk).find((day) => SolarDay.fromDayNumber(day).getLunarDay().getName() === lunar);
  if (asked !== undefined) return undertaking ? oneDay(talk, asked, undertaking) : dayInAll(talk, asked);
  if (!undertaking && !time) return dayInAll(talk, dayAt(now));

  // Without an undertaking some time was named, or the line above would have returned. The empty
  // `yi` then makes `suits` ask for at least twelve favourable entries instead of a particular
  // one.
  const { name, yi } = undertaking ?? { name: "办事", yi: [] };
  const suits = (day: number) => {
    const { yi: good, ji } = almanacYiJi(day);
    return (
      !ji.includes("诸事不宜") &&
      !clashes(day, person) &&
      (yi.length === 0 ? good.length >= 12 : yi.some((each) => good.includes(each)))
    );
  };
  const days = daysAsked(talk).filter(suits);
  // Sorted twice on purpose: first by score, to keep the five best, then by day, to name them in
  // calendar order. Equal scores keep the earlier day, because the sort is stable.
  const ranked = days
    .map((day) => ({ day, score: dayFortune(day, person.self).score }))
    .sort((one, other) => other.score - one.score)
    .slice(0, NAMED)
    .sort((one, other) => one.day - other.day);
  const when = time?.unit === "month" ? `${time.month}月` : "往后三十天";
  const steps = [
    `看的是${when}黄历宜${yi.join("、") || "诸事"}的日子。`,
    `去掉和日柱${person.chart.pillars[2]}相冲的。`,
  ];
  const facts = [`${when}适合${name}：${ranked.map(({ day }) => date(day)).join("、") || "没有"}`];
  // This return must come before the `reduce` below, which has no initial value and would throw on
  // an empty list.
  if (ranked.length === 0)
    return {
      answer: `${bold(`${when}里没有特别合适${name}的日子。`)} 黄历只是个参考：家人都有空、天气好、手头不赶，就是好日子。也可以换一个月问问。`,
      steps,
      facts,
    };
  // Only a strictly higher score replaces the current one, so among equals the earliest day is
  // called best.
  const best = ranked.reduce((one, other) => (other.score > one.score ? other : one));
  // The filter keeps the same objects, so `includes(best)` can compare by identity. A weekend day
  // is offered only if the best day is not one itself, and then it is the earliest, not the
  // highest scored.
  const weekend = ranked.filter(({ day }) => modulo(day, 7) >= 5);
  return {
    answer: [
      bold(`${when}${undertaking ? `适合${name}` : "宜办事"}的有${listed(ranked.map(({ day }) => date(day)))}。`),
      ` 其中${date(best.day)}（${weekday(best.day)}）最合您的八字。`,
      weekend.length > 0 && !weekend.includes(best)
        ? `要赶周末，选${date(weekend[0]?.day ?? 0)}（${weekday(weekend[0]?.day ?? 0)}）。`
        : "",
      unsaid(told, "日子定了就别反复改，家里人方便最要紧。"),
    ].join(""),
    steps,
    facts,
    questions: [`${date(best.day)}的吉时是几点？`],
  };
}

/** Whether one day suits something. */
function oneDay(talk: Talk, day: number, { name, yi }: (typeof all)[number]): Found {
  const { person, told } = talk;
  const { yi: good, ji } = almanacYiJi(day);
  const named = yi.filter((each) => good.includes(each));
  // The general 诸事不宜 is checked along with the undertaking's own words, so a day bad for
  // everything counts against it even where nothing specific is listed.
  const against = [...yi, "诸事不宜"].filter((each) => ji.includes(each));
  const isClash = clashes(day, person);
  const suits = (each: number) => {
    const almanac = almanacYiJi(each);
    return yi.some((word) => almanac.yi.includes(word)) && !almanac.ji.includes("诸事不宜") && !clashes(each, person);
  };
  // The first suitable day within the thirty after this one, not the best scored. It starts at day
  // + 1, so the day under discussion is never proposed again.
  const next = Array.from({ length: AHEAD }, (_, i) => day + 1 + i).find(suits);
  const called = `${date(day)}（${weekday(day)}）`;
  // The order decides which reason is given: a favourable entry wins only without a clash and
  // without 诸事不宜, and an almanac objection is named before a clash. With one word favoured and
  // another of the same undertaking advised against, the day still passes as suitable.
  const lead =
    named.length > 0 && !isClash && !against.includes("诸事不宜")
      ? `${called}适合${name}，黄历上写着宜${listed(named)}。`
      : against.length > 0
        ? `${called}不太适合${name}，黄历上${against.includes("诸事不宜") ? "说诸事不宜" : `忌${listed(against)}`}。`
        : isClash
          ? `${called}和您的日柱相冲，${name}最好换一天。`
          : `${called}可以${name}，黄历没说宜，也没说忌。`;
  // Read back from the wording of `lead`: only the first sentence has 适合 without 不太. Whoever
  // rewords those sentences also changes which advice follows.
  const isFine = lead.includes("适合") && !lead.includes("不太");
  return {
    answer: [
      bold(lead),
      isFine
        ? ` 当天最顺手的是${bestHour(SixtyCycle.ofDay(day), person.self)}。`
        : next
          ? against.length > 0 || isClash
            ? ` 往后最近的合适日子是${date(next)}（${weekday(next)}）。`
            : ` 想挑更合适的，是${date(next)}（${weekday(next)}）。`
          : " ",
      isFine
        ? "东西提前一天备好，当天就不慌。"
        : unsaid(
            told,
            against.length > 0 || isClash ? "改不了日子也不要紧，多留一点时间。" : "当天没有别的忌讳，放心去。",
          ),
    ].join(""),
    steps: [
      `${SixtyCycle.ofDay(day)}日，宜${good.slice(0, 8).join("、")}。`,
      isClash ? "日支与您的日柱相冲。" : "与您的日柱不冲。",
    ],
    facts: [`${called}宜${good.join("、")}；忌${ji.join("、")}`],
    questions: [`${date(day)}的吉时是几点？`],
  };
}

/** What a day suits in all: only words that still mean something. */
const IN_WORDS: Readonly<Record<string, string>> = {
  祭祀: "祭祖",
  祈福: "祈福",
  会亲友: "见亲友",
  纳财: "收款进账",
  出行: "出门",
  修造: "装修",
  动土: "动工",
  移徙: "搬家",
  入宅: "入住新居",
  立券: "签合同",
  交易: "买卖",
  赴任: "入职",
  嫁娶: "结婚",
  开市: "开业",
  安床: "安床",
  扫舍: "打扫屋子",
  入学: "入学",
  理发: "理发",
  治病: "看病",
  裁衣: "买衣服",
  栽种: "种花种树",
  订盟: "订婚",
  安葬: "安葬",
  诸事不宜: "办大事",
  开仓: "大笔开支",
  乘船: "坐船",
};

function dayInAll({ person, told }: Talk, day: number): Found {
  const { yi, ji } = almanacYiJi(day);
  // Almanac words without an entry in `IN_WORDS` drop out before the cut to five, so they take no
  // place. The facts below still carry the full lists.
  const inWords = (words: readonly string[]) => [...new Set(words.flatMap((word) => IN_WORDS[word] ?? []))].slice(0, 5);
  const [good, bad] = [inWords(yi), inWords(ji)];
  const { encounters } = dayFortune(day, person.self);
  const meets = clashes(day, person) ? "这天和您的日柱相冲，大事可以让一让。" : "这天和您的八字不冲。";
  return {
    answer: [
      bold(`${date(day)}（${weekday(day)}）宜${listed(good) || "平常过"}，忌${listed(bad) || "没有特别要避的"}。`),
      ` ${unsaid(told, meets)}最顺手的时段是${bestHour(SixtyCycle.ofDay(day), person.self)}。`,
      unsaid(told, "忌的事真要做也不碍事，多留点时间就行。"),
    ].join(""),
    steps: [
      `${SixtyCycle.ofDay(day)}日，黄历宜${yi.slice(0, 8).join("、")}。`,
      encounters.length > 0 ? `这一天${encounters.join("、")}。` : "不冲您的四柱。",
    ],
    facts: [`${date(day)}宜${yi.join("、")}；忌${ji.join("、")}`],
    questions: ["今天的吉时是几点？"],
  };
}

/** The lucky double hours of a day. */
export function hours({ person, question, time, now, told }: Talk): Found {
  const day = time?.unit === "day" ? time.day : dayAt(now);
  const [year, month, ofMonth] = fromDayNumber(day);
  const { hourFortunes } = buildSnapshot({ year, month, day: ofMonth, hour: 12, minute: 0, second: 0 });
  // The index counts double hours, and 4 to 11 span 7点 to 23点, the part of the day the answer
  // speaks of. The steps below name the lucky hours of the night as well.
  const lucky = hourFortunes.flatMap(({ isLucky }, hour) => (isLucky && hour >= 4 && hour <= 11 ? [hour] : []));
  // Neighbours are one stretch.
  const starts = lucky.filter((hour) => !lucky.includes(hour - 1));
  // Every run has one start and one end, both in ascending order, so they pair by index. Lucky
  // hours 4, 5 and 8 give starts 4, 8 and ends 5, 8: 7点到11点 and 15点到17点.
  const ends = lucky.filter((hour) => !lucky.includes(hour + 1));
  const stretches = starts.map((hour, i) => `${2 * hour - 1}点到${2 * (ends[i] ?? hour) + 1}点`);
  const best = bestHour(SixtyCycle.ofDay(day), person.self);
  const steps = [
    `${SixtyCycle.ofDay(day)}日，黄道吉时有${hourFortunes
      .filter(({ isLucky }) => isLucky)
      .map(({ name }) => `${name.charAt(1)}时`)
      .join("、")}。`,
  ];
  const facts = [`${date(day)}吉时：${stretches.join("、")}；最合本人：${best}`];
  if (/睡/.test(question))
    return {
      answer: `${bold("十一点前躺下最好，这不用看黄历。")} 睡前一小时把手机放远一点，灯调暗，明天的事写在纸上就不用惦记了。真睡不着，起来坐一会儿再躺。`,
      steps,
      facts,
    };
  return {
    answer: [
      bold(`${date(day)}白天的吉时是${listed(stretches)}。`),
      ` 对您来说，${best}最顺手。`,
      unsaid(told, "要签字、谈事、出门，就往这几段里放；凑不上也不要紧，准时比吉时管用。"),
    ].join(""),
    steps,
    facts,
  };
}

const SIDES = /[东西南北]+/;

/** Where the helpful gods of a day stand, or the good directions of a life. */
export function directions({ person, question, time, told }: Talk): Found {
  // Only an exact day leads to the gods of that day; a month, or no time at all, goes on to the
  // directions of the person's life.
  if (time?.unit === "day") {
    const [year, month, day] = fromDayNumber(time.day);
    const { directionCells } = buildSnapshot({ year, month, day, hour: 12, minute: 0, second: 0 });
    const sideOf = (god: string) => directionCells.find(({ label }) => label === god)?.lines[0] ?? "";
    const asked = ["财神", "喜神", "福神"].find((god) => question.includes(god)) ?? "财神";
    const others = ["财神", "喜神", "福神"].filter((god) => god !== asked);
    return {
      answer: `${bold(`${date(time.day)}${asked}在${sideOf(asked)}。`)} ${others.map((god) => `${god}在${sideOf(god)}`).join("，")}。出门谈事时顺路往那边走走，图个好心情；谈成谈不成，看的还是准备。`,
      steps: [`${SixtyCycle.ofDay(time.day)}日，方位由日干定。`],
      facts: directionCells.map(({ label, lines }) => `${label}在${lines[0]}`),
    };
  }
  const { gua, group, directions } = lifeGua(chartedYear(person.chart), person.gender);
  const sideOf = (name: string) => directions.find((each) => each.name === name)?.direction.replace("方", "") ?? "";
  const good = directions.map(({ direction }) => direction.replace("方", ""));
  const steps = [`按出生年和性别，命卦是${gua}，属${group}。`];
  const facts = [`命卦${gua}，${group}，${directions.map(({ name, direction }) => `${name}${direction}`).join("，")}`];
  // The first match wins, so a question naming both a bedroom and a door is about the bed.
  const place = /床|卧室|睡/.test(question)
    ? "床头"
    : /桌|办公|书房/.test(question)
      ? "书桌"
      : /门/.test(question)
        ? "大门"
        : "";
  const wanted = place === "床头" ? ["天医", "延年"] : place === "书桌" ? ["生气", "伏位"] : ["生气", "延年"];
  // 东四命 and 西四命 are names of groups, so the first such name is removed before looking for a side;
  // otherwise its 东 or 西 would be taken for one. Neighbouring characters are read together: 东南 is
  // one direction, not two.
  const named = SIDES.exec(question.replace(/东四命|西四命/, ""))?.[0];
  const best = listed(wanted.map(sideOf));
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps,
    facts,
  });
  // Asked before the place, so a question about the 命卦 that also mentions a bed gets the gua
  // explained.
  if (/命卦|四命|八宅/.test(question))
    return found(
      `您的命卦是${gua}，属${group}。`,
      `旧说住处和座位可以优先取${listed(good)}这几面。`,
      "它只看出生年和性别，同岁的人大多一样，当作摆家具时的一个理由就好。",
    );
  if (place && named) {
    const isGood = good.includes(named);
    return found(
      isGood ? `${named}边可以，正是您的吉方。` : `${named}边不算您的吉方，住着舒服就不用动。`,
      `按旧说，您的${place}更合${best}。`,
      "采光、通风、安静，比方位要紧；房子改不了，动动床和桌子也够了。",
    );
  }
  if (place)
    return found(
      `${place}朝${best}最合您。`,
      `您是${group}，${listed(good)}都算吉方。`,
      place === "床头" ? "床头靠实墙、避开门和窗口的风，睡得更踏实。" : "背后有墙、光从侧面来，坐得住才是好位置。",
    );
  // With neither a gua question nor a place, the advice is about where to go, and rests on the
  // elements of 用神 and 喜神, in that order, instead of the life gua. The gua's directions are then
  // only added for the home.
  const side = (["用神", "喜神"] as const).map(
    (role) => person.judgements.xiJiList.find(({ title }) => title === role)?.wuXing ?? "",
  );
  const far: Readonly<Record<string, string>> = { 木: "东边", 火: "南边", 土: "本地和中部", 金: "西边", 水: "北边" };
  return found(
    `往${far[side[0] ?? ""]}或${far[side[1] ?? ""]}走，更合您的五行。`,
    `您用的是${side[0]}，喜的是${side[1]}，方向按五行配。`,
    unsaid(told, `家里的布置另看命卦：${listed(good.slice(0, 2))}是吉方。`),
    "真要换城市，先看工作和落脚的地方，方向排在后头。",
  );
}
