/*
 * Answers questions about a birth: its pillars, calendar dates, hour, age and zodiac animal. One
 * builder works out the shared values from the talk, and the wordings for the matters turn them
 * into sentences, with the direct answer in front. Where a setting decides the outcome, the chart
 * is reckoned a second time from a copy of the settings with that one turned round, and a
 * difference between the two charts is told. Records without an hour, or with pillars that were
 * entered directly, leave early wherever a clock time would be needed.
 */
import {
  ageIn,
  clockText,
  lunarDayName,
  lunarDayOf,
  lunarMonthName,
  minuteAt,
  runningYear,
  timeOfMinute,
} from "#engines/bazi/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { birthFacts } from "../../bazi/birthFacts.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { chartOf } from "../../records/StoredRecord.ts";
import type { Person } from "../Person.ts";
import { hiddenStems, relations, STEMS } from "../relations.ts";
import { inOne, namedIn, type Readings, type Sentences, type Talk, tellingFrom } from "../Talk.ts";

/** What an answer about a birth is made of. */
interface Known extends Person {
  readonly talk: Talk;
  readonly facts: ReturnType<typeof birthFacts>;
  /** 2001年5月20日 */
  readonly solar: string;
  /** 四月廿八 */
  readonly lunar: string;
  /** The day's stem: 癸水 */
  readonly own: string;
}

/**
 * The solar date comes from the clock time and the lunar one from the moment that the chart is
 * reckoned by, which a correction may have moved. Index 2 is the pillar of the day, and its stem
 * with its element makes up own, such as 癸 and 水.
 */
const told = tellingFrom<Known>((talk) => {
  const { person } = talk;
  const { record, chart, config, known } = person;
  const { clock, moment, pillars } = chart;
  const facts = birthFacts(record, chart, config, "hans");
  const solar = `${clock.year}年${clock.month}月${clock.day}日`;
  const { month, day } = lunarDayOf(moment, pillars);
  const stem = pillars[2].getHeavenStem();
  const lunar = lunarMonthName(month) + lunarDayName(day);
  return {
    known: { ...person, talk, facts, solar, lunar, own: `${stem}${stem.getElement()}` },
    steps: [`公历${solar}。`, `四柱${known.join(" ")}。`],
    facts: [`四柱：${known.join(" ")}`, `生肖${facts.shengxiao}，${facts.xingZuo}，纳音${pillars[0].getSound()}`],
  };
});

const pillars = told(({ known, facts, own, record }) => [
  `您的八字是${known.join(" ")}。`,
  `您属${facts.shengxiao}，日主是${own}。`,
  imageOf(own),
  record.hourUnknown ? "时辰不详，时柱空着。" : "",
]);

/** What the calendars say of a birth. */
export const birth: Readings = {
  "": pillars,
  八字: pillars,
  日主: told(({ own }) => [`您的日主是${own}。`, "日主就是出生那天的天干，代表您自己。", imageOf(own)]),
  是不是: told(isSelf),
  天干: told(({ talk, own }) => {
    // The default steps in only when no stem is named: then the image of one's own stem leads.
    // With several named, the first image leads and the others follow.
    const [lead = imageOf(own), ...others] = namedIn(talk, STEMS).map(imageOf);
    return [lead, ...others, `日主就是出生那天的天干，代表自己；您的是${own}。`];
  }),
  冲合: relations,
  藏干: hiddenStems,
  星期: told(({ chart, solar, facts }) => [
    `您出生那天是星期${"日一二三四五六".charAt((dayOf(chart.clock) + 1) % 7)}。`,
    `公历是${solar}，农历${facts.yinli}。`,
  ]),
  子时: told((known) =>
    withOtherDay(known, [
      known.config.ziShiWeiMing === 1
        ? "晚上十一点以后出生的，这里算第二天。"
        : "这里过了零点才算第二天，十一点到零点仍算当天。",
      "两种算法古来都有人用，“子时”的规则可以在设置里改。",
      "生在这一个小时里的人，两张盘都看看，哪张更像自己就用哪张。",
    ]),
  ),
  真太阳时: told(solarTime),
  几点: told(birthTime),
  年龄: told(age),
  农历: told(({ lunar, facts, solar }) => [`您的农历生日是${lunar}。`, `完整地说，是${facts.yinli}；公历是${solar}。`]),
  公历: told(({ chart: { clock }, facts }) => [
    `您的公历生日是${clock.month}月${clock.day}日。`,
    `出生在${clock.year}年，农历是${facts.yinli}。`,
  ]),
  星座: told(({ chart: { clock }, facts }) => [
    `您是${facts.xingZuo}。`,
    `按公历${clock.month}月${clock.day}日算。`,
    `古人另有一套二十八宿，您那天是${facts.xingXiu}。`,
  ]),
  星宿: told(({ facts }) => [
    `您出生那天是${facts.xingXiu}。`,
    "二十八宿一天一换，是古人的星空日历。",
    `换成西方的说法，您是${facts.xingZuo}。`,
  ]),
  生肖: told(animal),
  纳音: told(({ chart: { pillars }, own }) => [
    `您是${pillars[0].getSound()}命。`,
    `这是出生年${pillars[0]}的纳音，六十年里两年一换，同龄人大多一样。`,
    `要说自己的，看日主更准：您是${own}。`,
  ]),
  柱: told(onePillar),
};

/** 癸为阴水，如雨露泉源，细润无声。 */
export const imageOf = (stem: string): string => paragraphsOf("hans", "mingZhuWuXing", stem.charAt(0))?.[0] ?? "";

/** Whether somebody is the stem that is named, or which one of several. */
function isSelf({ talk, own }: Known): Sentences {
  // Only a single named stem can be answered with yes or no. With none or several the verdict
  // stays empty and the sentence just says which stem it is. The names are compared whole, so
  // those in STEMS have to be written like own, stem and element together.
  const named = namedIn(talk, STEMS);
  const verdict = named.length !== 1 ? "" : named.includes(own) ? "是的，" : "不是，";
  return [`${verdict}您是${own}。`, imageOf(own)];
}

/** The pillar that the day of whoever is born in that hour has by the other way. */
function byTheOtherDay({ record, config, chart }: Known): string {
  // Without an hour, or with pillars entered directly (paipanType 1), there is no clock time to
  // move to another day. Otherwise the chart is made again with ziShiWeiMing turned round; an
  // empty result means that both ways give the same day.
  if (record.hourUnknown || record.paipanType === 1) return "";
  const [, , own] = chart.pillars;
  const [, , other] = chartOf(record, { ...config, ziShiWeiMing: config.ziShiWeiMing === 1 ? 0 : 1 }).pillars;
  return other.equals(own) ? "" : other.getName();
}

/**
 * Finds questions that want the other reckoning, such as 那按当天算呢 or 换成另一种.
 */
const ASKS_OTHERWISE = /换成|另一种|[按算]当天|前一天|早一天/;

/** 那按当天算呢 hears it first. */
function withOtherDay(known: Known, [lead, ...rest]: Sentences): Sentences {
  // Needs at least one sentence, and returns them as they were if the day is the same both ways.
  // If the question asks for the other way, its pillar becomes the lead and the former lead moves
  // behind it, joined by inOne because a lead may come in two parts. Otherwise the note on both
  // pillars goes in second place.
  const other = byTheOtherDay(known);
  if (!other) return [lead, ...rest];
  if (ASKS_OTHERWISE.test(known.talk.question)) return [`按另一种算，您的日柱是${other}。`, inOne(lead), ...rest];
  return [lead, `您生在晚上十一点到零点：这里的日柱是${known.chart.pillars[2]}，按另一种算是${other}。`, ...rest];
}

/** Years begin as the settings have it, but those of pillars that were entered always at 立春. */
function animal({ record, config, chart, facts }: Known): Sentences {
  // Entered pillars count as beginning at 立春 whatever the setting says. The second chart uses the
  // opposite beginning, and only its year pillar is read. Somebody born after an early 春节 but
  // before 立春 has the new year's animal by one and the old year's by the other; for whoever has
  // the same animal both ways, the last sentence stays empty.
  const isBySpring = config.xinNianQiShi === 1 || record.paipanType === 1;
  const [otherYear] = chartOf(record, { ...config, xinNianQiShi: isBySpring ? 2 : 1 }).pillars;
  const other = otherYear.getEarthBranch().getZodiac().getName();
  return [
    `您属${facts.shengxiao}。`,
    `这里的生肖从${isBySpring ? "立春" : "春节"}换起，您生在${chart.pillars[0]}年。`,
    other === facts.shengxiao
      ? ""
      : `生日在立春和春节之间，${isBySpring ? "家里按农历过年算" : "按立春算"}的话，您属${other}。`,
  ];
}

/** The hour of the chart may be another one than the clock's. */
function birthTime({ record, chart, known }: Known): Sentences {
  if (record.hourUnknown) return ["这份档案没有记下时辰。", "知道以后在档案里补上，时柱和紫微命盘就都有了。"];
  if (record.paipanType === 1)
    return [`四柱是直接填的，是${known[3]?.getEarthBranch()}时。`, "知道出生时间的话，可以在档案里改填。"];
  // The last five characters of each clockText are compared as the time of day. If they differ,
  // isBySun tells which correction to name: true solar time, or else daylight saving time taken
  // off.
  const { clock, moment, isBySun } = chart;
  const [onClock, charted] = [clock, moment].map((time) => clockText(time).slice(-5));
  return [
    `档案里记的是${onClock}。`,
    charted === onClock
      ? `是${known[3]?.getEarthBranch()}时。`
      : `${isBySun ? "按出生地的真太阳时" : "扣掉夏令时"}是${charted}，${known[3]?.getEarthBranch()}时。`,
    "记得不准的话，可以在档案里改。",
  ];
}

function solarTime({ record, chart, known, facts }: Known): Sentences {
  if (record.hourUnknown)
    return ["这份档案还没有时辰。", "问问家里人，或翻一翻出生证明。", "知道大概是早上还是晚上，也能缩小到三四个时辰。"];
  // Both answers that remain begin with this, so it is built after the hour is known to exist.
  const hour = `现在用的是${known[3]?.getEarthBranch()}时，`;
  if (record.paipanType === 1)
    return [`${hour}四柱是直接填的，不再按太阳换算。`, "知道出生时间的话，可以在档案里改填。"];
  const { isBySun } = chart;
  // Takes a time such as 7:42 from the very end of ztime. Without one there, atSun is undefined
  // and the answer asks for the birthplace instead.
  const [atSun] = facts.ztime.match(/\d+:\d+$/) ?? [];
  return [
    `${hour}按${isBySun ? "出生地的真太阳时" : "当时的钟表时间"}算。`,
    atSun ? `${isBySun ? "换算出来" : "换成真太阳时"}是${atSun}。` : "在档案里补上出生地，才能换算真太阳时。",
    "时辰两小时一换，离换时辰只差一刻钟以内的，最好再核对一次出生证明。",
  ];
}

/**
 * The order of the cases matters: a birthday still to come would give a negative age, and for a
 * life that is over only the distance in years is told, not an age.
 */
function age({ talk: { now }, chart, isOver, solar }: Known): Sentences {
  const { clock } = chart;
  const today = timeOfMinute(minuteAt(now));
  const { year, month, day } = today;
  if (dayOf(today) < dayOf(clock)) return [`这份档案的生日是${solar}，还没有到。`, "出生那天起就算虚岁一岁。"];
  if (isOver) return [`您生在${solar}，离今年有${year - clock.year}年了。`];
  // One year is taken off until the birthday comes round. Born on 20 May 2001, somebody is 2026 −
  // 2001 − 1 = 24 on 19 May 2026 and 25 a day later. Whoever was born on 29 February turns a year
  // older on 1 March in common years.
  const hadBirthday = month > clock.month || (month === clock.month && day >= clock.day);
  return [
    `现在满${year - clock.year - (hadBirthday ? 0 : 1)}周岁，虚岁${ageIn(runningYear(now), chart)}岁。`,
    `生日在${clock.month}月${clock.day}日，虚岁从出生就算一岁，每过一个立春加一岁。`,
  ];
}

/**
 * The order of the keys is that of the pillars: onePillar uses the position of a name here as the
 * index into known.
 */
const PILLARS: Readonly<Record<string, string>> = {
  年柱: "家里的长辈和小时候",
  月柱: "父母、同辈和打拼的年纪",
  日柱: "自己和身边的伴侣",
  时柱: "孩子、晚辈和后来的日子",
};

function onePillar(all: Known): Sentences {
  const { talk, known } = all;
  const names = Object.keys(PILLARS);
  const [name = "日柱"] = namedIn(talk, names);
  // Only the first pillar that is named gets an answer, and 日柱 stands in when none is. The pillar
  // of the hour is missing from known when the hour is, which the next line catches.
  const pillar = known[names.indexOf(name)];
  if (!pillar) return ["不知道时辰，时柱就空着。", "在档案里补上出生时间，它就会出现。"];
  const told: Sentences = [
    `您的${name}是${pillar}。`,
    `${pillar.getHeavenStem()}是天干，${pillar.getEarthBranch()}是地支，纳音${pillar.getSound()}。`,
    `这一柱旧说看的是${PILLARS[name]}。`,
  ];
  // Only the day is compared between the two midnight rules, so the other pillars go without that
  // note.
  return name === "日柱" ? withOtherDay(all, told) : told;
}
