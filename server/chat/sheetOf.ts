/*
 * Builds one text of labelled lines from a person's charts and the present time. sheetOf makes a
 * neutral talk and hands it to a helper for each section; the helpers take sentences and facts
 * from the readings or work out tables themselves. They may leave empty, false or undefined parts
 * in a line, since these are dropped only when sheetOf joins everything. Age and death decide in
 * many sections what is left out.
 */
import {
  ageIn,
  BRANCH_CLASHES,
  BRANCH_GROUPS,
  COMBINED_BRANCHES,
  isGood,
  isHard,
  minuteAt,
  PILLAR_TITLES,
  palacesOf,
  runningYear,
  timeOfMinute,
} from "#engines/bazi/index.ts";
import { getDayInfo } from "#engines/days/index.ts";
import { EarthBranch, type SixtyCycle } from "#engines/kairal/index.ts";
import { textFor } from "../readings/matters.ts";
import { dayAt, momentOf, monthsOf, type Subject, YEARS_AHEAD, yearAt, yearsOf } from "../readings/moments.ts";
import { isChild, isMinor, isRetired, type Person, sharesOf } from "../readings/Person.ts";
import { starsIn, titleOf } from "../readings/palaces.ts";
import { hasBlossom, reasonOf } from "../readings/reasons.ts";
import { type About, inOne, type Talk } from "../readings/Talk.ts";
import { wholeLife } from "../readings/times/decades.ts";
import { dated, dayInShort, feastsAhead, suitedAhead } from "../readings/topics/days.ts";
import { columnsOf } from "../readings/topics/spirits.ts";
import { encounters } from "../readings/topics/taiSui.ts";
import { readingOf } from "../readings/topics.ts";
import { ziweiOf } from "../ziwei/ziweiOf.ts";

// All that the charts tell of somebody now, for a model: whatever a question was taken for, it may be about anything.

/** What it is, and what there is to say of it, if anything. */
type Line = readonly [label: string, ...facts: (string | false | undefined)[]];

/** Never a name, a place or the time of the birth. */
export function sheetOf(person: Person, now: number): string {
  // said and factsIn lay another topic and matter over this talk; the question and what was told
  // stay empty, so no section depends on what was really asked.
  const talk: Talk = { topic: "运势", question: "", person, told: "", now };
  const lines: Line[] = [
    today(talk),
    whoIs(talk),
    ...birth(talk),
    ...nature(talk),
    ...luck(talk),
    ...times(talk),
    ...days(talk),
    ["生肖", ...animals()],
    ["这个应用", textFor({ ...talk, topic: "自己", matter: "功能在哪" })],
    ["建档案", textFor({ ...talk, topic: "自己", question: "建档案" })],
  ];
  // The readings speak to 您, but whoever asks may not be the person of the chart, so the joined
  // text says 命主 instead. Brackets around a weekday go too: （周二） becomes 周二.
  return lines
    .flatMap(([label, ...facts]) => {
      // A fact that ends in 。 would be followed by the joining mark as well: 甲。 and 乙 give 甲。；乙,
      // which becomes 甲。乙.
      const told = facts.filter(Boolean).join("；").replaceAll("。；", "。");
      // A line without facts disappears together with its label, like 感情 for a minor.
      return told ? [`${label}：${told}`] : [];
    })
    .join("\n")
    .replaceAll("您", "命主")
    .replaceAll(/（(周.)）/g, "$1");
}

function today({ now }: Talk): Line {
  const time = timeOfMinute(minuteAt(now));
  const { lunarLabel, ganZhiLine } = getDayInfo(time);
  return ["现在", `${time.year}年${dated(dayAt(now))}，农历${lunarLabel}，${ganZhiLine}`];
}

/**
 * Who asks is settled only as far as the record allows: the person themselves, surely somebody
 * else, or left open. An own record is tested first, so it wins over the other signs.
 */
function whoIs({ person, now }: Talk): Line {
  const { chart, gender, isOwn, isOver, isOwnElsewhere } = person;
  const isYoung = isChild(person, yearAt(now));
  return [
    "命主（这张命盘的人）",
    gender === 1 ? "女" : "男",
    isOver ? "已是故人，只谈生平" : `虚岁${ageIn(runningYear(now), chart)}`,
    isMinor(person, yearAt(now)) && `未成年，${isYoung ? "不谈感情、工作和财运" : "不谈姻缘"}`,
    isOwn
      ? "就是提问的人"
      : isOver || isYoung || isOwnElsewhere
        ? "不是提问的人"
        : "可能是提问的人，也可能是他的家人朋友",
  ];
}

/** How the twelve go together. */
function animals(): string[] {
  // Each group is read one branch at a time, so 子丑 becomes 鼠牛.
  const named = (all: readonly string[]) =>
    all.map((branches) => Array.from(branches, (each) => EarthBranch.fromName(each).getZodiac()).join("")).join("、");
  const threes = BRANCH_GROUPS.三合.map(([branches]) => branches);
  return [`六合${named(COMBINED_BRANCHES)}`, `三合${named(threes)}`, `六冲${named(BRANCH_CLASHES)}`];
}

/** The chart as it was made. */
function birth(talk: Talk): Line[] {
  const { person } = talk;
  const { known, chart, config, judgements, record } = person;
  const { qiangRuo, score, geJu, xiJiList } = judgements;
  // The other stems are named by their relation to this one, which is why the line of the day
  // pillar below has no 天干 entry.
  const day = chart.pillars[2].getHeavenStem();
  // Without an hour a note takes the place of the 命宫, and the 紫微 line holds only false, so it is
  // dropped.
  const isExact = !record.hourUnknown;
  return [
    [
      "四柱",
      known.join(" "),
      factsIn(talk, { topic: "生辰" }).at(-1),
      isExact ? `命宫${palacesOf(chart, config).mingGong}` : "时辰不详，排不出时柱、命宫和紫微",
    ],
    ...columnsOf(person).map(
      ({ zhuXing, cangGan, cangGanShiShen, shenSha }, place): Line => [
        `${PILLAR_TITLES[place]}${known[place]}`,
        place !== 2 && `天干${zhuXing}`,
        `地支藏${cangGan.map((stem, i) => stem + cangGanShiShen[i]).join("、")}`,
        `神煞${shenSha.join("、") || "无"}`,
      ],
    ),
    ["日主", `${day}${day.getElement()}，${qiangRuo}（${Math.round(score)}分），${geJu}`],
    ["喜忌", xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")],
    [
      "五行",
      sharesOf(person)
        .map(({ name, num, ratio }) => `${name}${num}个占${Math.round(ratio)}%`)
        .join("，"),
    ],
    ["紫微十二宫", isExact && palaces(person)],
  ];
}

/**
 * Needs a known hour: the check of isExact in birth keeps this from running without one.
 */
const palaces = ({ record, config }: Person): string =>
  ziweiOf(record, config)
    .palaces.map((palace) => `${titleOf(palace.name)}${starsIn(palace).join("") || "无主星"}`)
    .join("，");

/** What the program says of something: so many of its sentences. */
function said(talk: Talk, about: About, count = 1): string {
  // The lead counts as the first sentence, so a count of 3 gives the lead and the first two of the
  // rest. The defaults cover a topic that has no reading or finds nothing.
  const { lead = "", rest = [] } = readingOf(about)?.({ ...talk, ...about }) ?? {};
  return [inOne(lead), ...rest].slice(0, count).join("");
}

const factsIn = (talk: Talk, about: About): readonly string[] => readingOf(about)?.({ ...talk, ...about }).facts ?? [];

/**
 * What holds at any time. Children hear neither of love nor of work and money, nobody of love before they are of age, the
 * old of no career, the dead no advice.
 */
function nature(talk: Talk): Line[] {
  const { person, now } = talk;
  const isWorking = !person.isOver && !isRetired(person, yearAt(now));
  // Worked out for everybody, but added below only for those who are no longer children. The
  // retired and the dead keep the general sentence on 事业 and lose the advice on work.
  const ofAdults: Line[] = [
    [
      "事业",
      said(talk, { topic: "事业" }),
      ...(isWorking
        ? [said(talk, { topic: "事业", matter: "创业还是上班" }), ...factsIn(talk, { topic: "事业", matter: "行业" })]
        : []),
    ],
    ["财运", said(talk, { topic: "财富" }, 2)],
    [
      "感情",
      ...(isMinor(person, yearAt(now))
        ? []
        : [said(talk, { topic: "感情" }, 3), ...factsIn(talk, { topic: "感情", matter: "生肖" })]),
    ],
  ];
  const advice: Line = [
    "合适的颜色、数字和方位",
    ...["颜色", "数字", "首饰"].map((matter) => said(talk, { topic: "五行", matter })),
    said(talk, { topic: "方位" }),
    ...factsIn(talk, { topic: "方位" }),
    ...factsIn(talk, { topic: "方位", matter: "动土" }),
  ];
  return [
    ["性格", said(talk, { topic: "性格" }, 3)],
    ["学业", said(talk, { topic: "学业" }, 2)],
    ...(isChild(person, yearAt(now)) ? [] : ofAdults),
    ...(person.isOver ? [] : [advice]),
  ];
}

/** The ten years that run, and all of them. */
const luck = (talk: Talk): Line[] => [
  ["现在的大运", !talk.person.isOver && said(talk, { topic: "运势", matter: "大运" }, 4)],
  [
    "一生大运",
    ...(wholeLife(talk).table?.rows ?? []).map(
      ([years, pillar, age, stands]) => `${years}${pillar}（${age}）${stands}`,
    ),
  ],
];

/**
 * The keys choose which scores are worked out and the values head their columns, so the order of
 * entries is the order of columns in both tables.
 */
const OF_CHILDREN: Readonly<Partial<Record<Subject, string>>> = { 运势: "运势", 学业: "学业" };
const OF_YOUTHS: typeof OF_CHILDREN = { 运势: "运势", 事业: "事业学业", 财富: "财运" };
/**
 * times compares against this very object to decide whether 桃花 is marked; a copy with the same
 * entries would not match.
 */
const OF_ADULTS: typeof OF_CHILDREN = { ...OF_YOUTHS, 感情: "感情" };

/** How the years and the months stand for each part of life, from last year and this month on. The dead have none. */
function times({ person, now }: Talk): Line[] {
  if (person.isOver) return [];
  const year = yearAt(now);
  const subjects = isChild(person, year) ? OF_CHILDREN : isMinor(person, year) ? OF_YOUTHS : OF_ADULTS;
  const columns = Object.keys(subjects) as Subject[];
  const head = Object.values(subjects).join("|");
  // The first list gives the rows, and standing reads the same place in each of the others, so all
  // lists must cover the same times in the same order.
  const lives = columns.map((subject) => yearsOf(person, subject));
  // The years are picked inside flatMap so that i stays the place in the full list; filtering
  // first would pair years with the wrong scores. The upper end is excluded: with 10 years ahead,
  // 2026 would give 2025 to 2035.
  const years = (lives[0] ?? []).flatMap(({ year: each, pillar }, i) =>
    each >= year - 1 && each < year + YEARS_AHEAD
      ? [`${each}${pillar}|${standing(lives, i)}|${signsOf(pillar, person, subjects === OF_ADULTS)}`]
      : [],
  );
  // The year of the pillars begins in early February, so its last months reach into the next
  // January; last year is fetched for their sake.
  const flowing = columns.map((subject) =>
    [year - 1, year, year + 1].flatMap((each) => monthsOf(person, each, subject)),
  );
  const months = (flowing[0] ?? []).flatMap(({ start, end }, i) => {
    const begins = timeOfMinute(start);
    // A month that has begun but not ended still counts. One that begins after next December is
    // left out, though it belongs to next year's pillar.
    return end > minuteAt(now) && begins.year <= year + 1
      ? [`${begins.year}年${begins.month}月|${standing(flowing, i)}`]
      : [];
  });
  const reasons = [year, year + 1].flatMap((each) => {
    const moment = momentOf(person, { unit: "year", year: each }, "运势", now);
    return moment ? [`${moment.name}是${reasonOf(moment, "运势", person, each)}`] : [];
  });
  // The empty first item puts the head of each table on a new line below its label.
  return [
    ["今年和明年", ...reasons],
    ["各年走势，从立春算起，数字越大越顺", ["", `年|${head}|太岁和桃花`, ...years].join("\n")],
    ["各月走势，从当月六七日的节气算起", ["", `月|${head}`, ...months].join("\n")],
  ];
}

/** 顺16|平2: how one of these times stands for each part of life. */
const standing = (all: readonly (readonly { readonly score: number }[])[], place: number): string =>
  all
    .map((times) => times[place]?.score ?? 0)
    .map((score) => `${isGood(score) ? "顺" : isHard(score) ? "累" : "平"}${score}`)
    .join("|");

/** 冲太岁、桃花 */
function signsOf(pillar: SixtyCycle, person: Person, isGrown: boolean): string {
  // Offences are reckoned from the branch of the birth year, not of the day: for somebody born in
  // a 子 year, a 午 year brings 冲太岁.
  const own = person.chart.pillars[0].getEarthBranch().getName();
  const offences = encounters(pillar.getEarthBranch().getName(), own).map((kind) => `${kind}太岁`);
  return [...offences, ...(isGrown && hasBlossom(pillar, person) ? ["桃花"] : [])].join("、");
}

const CHOSEN = ["搬家", "动工装修", "出门", "签合同", "提车", "剪头发", "拜神祈福", "安葬"] as const;
/**
 * Kept apart because minors are not offered these; for adults they come before the others.
 */
const CHOSEN_BY_ADULTS = ["领证结婚", "开业"] as const;

/** The next lucky hours, the gods of today, the coming week, and days for what people choose a day for. */
function days(talk: Talk): Line[] {
  const { person, now } = talk;
  // Inside this function the name means the number of the day and hides the function today.
  const today = dayAt(now);
  const week = Array.from({ length: 7 }, (_, i) => dayInShort(talk, today + i));
  // Age matters only for the living: for the dead the whole choice is replaced by 扫墓祭祀 and 安葬.
  const isGrown = !isMinor(person, yearAt(now));
  return [
    ["节日", feastsAhead(talk).join("，")],
    ["办事的时辰", ...factsIn(talk, { topic: "时辰" })],
    ["今天的方位", ...factsIn(talk, { topic: "方位", matter: "财神" }).slice(0, 2)],
    ["这七天", ["", ...week].join("\n")],
    [
      "往后六十天里的好日子（每样只列最好的三天，冲命主的已去掉）",
      ...suitedAhead(talk, person.isOver ? ["扫墓祭祀", "安葬"] : [...(isGrown ? CHOSEN_BY_ADULTS : []), ...CHOSEN]),
    ],
  ];
}
