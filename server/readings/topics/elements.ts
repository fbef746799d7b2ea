/*
 * Turns a person's birth into answers about the five elements: which are there, which are missing
 * or heavy, which one helps, and what that means for colours, numbers, jewels, seasons and names.
 * `told` gathers the shares, 用神, 喜神 and their lore into one `Known`, from which most readings draw
 * their sentences. If the question names an element, many of them judge that one by its role for
 * the person, and otherwise they speak of the birth as a whole. A day in the question replaces the
 * colours and numbers of the birth with those of the day.
 */
import { luckyColors } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { luckyNumbers } from "../../energy/luckyNumbers.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import terms from "../data/terms.json" with { type: "json" };
import { yearAt } from "../moments.ts";
import { elementAs, isChild, type Person, roleOf, sharesOf } from "../Person.ts";
import { groundOf, selfStep } from "../reasons.ts";
import {
  asksWhether,
  listed,
  namedIn,
  type Readings,
  type Sentences,
  type Table,
  type Talk,
  tellingFrom,
} from "../Talk.ts";

type Lore = (typeof phrases.elements)["木"];
/**
 * The cast lets a plain string serve as key, so a lookup with a name outside the five elements
 * gives undefined at run time, whatever the type says.
 */
const LORE = phrases.elements as Readonly<Record<string, Lore>>;

const ELEMENTS = Object.keys(LORE);

/** What an answer about elements is made of. */
interface Known {
  readonly talk: Talk;
  readonly person: Person;
  /** The day that is asked about. */
  readonly day: number | undefined;
  readonly shares: ReturnType<typeof sharesOf>;
  /** 用神 and 喜神, with what people connect with them. */
  readonly use: string;
  readonly joy: string;
  readonly ofUse: Lore;
  readonly ofJoy: Lore;
}

/**
 * The day is kept only if the question is about a single day; a year or a stretch of years leaves
 * it undefined, and the answer then goes by the birth. Each known pillar has two characters, so
 * three known pillars are told as 6个字.
 */
const told = tellingFrom<Known>((talk) => {
  const { person, time } = talk;
  const shares = sharesOf(person);
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const day = time?.unit === "day" ? time.day : undefined;
  return {
    known: { talk, person, day, shares, use, joy, ofUse: LORE[use] as Lore, ofJoy: LORE[joy] as Lore },
    steps: [
      `${person.known.length * 2}个字里，${shares.map(({ name, num }) => `${name}${num}个`).join("、")}。`,
      selfStep(person),
      groundOf(person),
    ],
    facts: [`五行：${shares.map(({ name, num, ratio }) => `${name}${num}个占${Math.round(ratio)}%`).join("，")}`],
  };
});

const NOT_ALL = "挑一件常穿的就够，不必全身都换。";
const GLAD = "首饰旺不旺人，说到底是戴着高兴，不必为它花大钱。";
const EASY_NAME = "读着顺口、写着好认、家里人喜欢，比补五行要紧。";

/** The dead need no advice. */
const habitOf = ({ person, use, ofUse }: Known) => (person.isOver ? "" : `想借${use}的力，不用花钱：${ofUse.habit}。`);

/** What to do more of. */
export const whatToAdd = told(supplement);

/** 承恩跟宥辰哪个好, but not 给孩子选个名字 */
const PICKS = /[选挑]一?个(?!.*名)|哪个(?:名字)?(?:好|更|顺)|[^，。？\s]{2,4}(?:、|还是|跟|和)[^，。？\s]{2,4}.*哪个/;
const BY_EAR = "把几个名字各念三遍、写三遍，再喊一声，哪个最顺就用哪个。";

/**
 * A choice between names is settled first, by ear, since advice on elements would not answer it.
 * Otherwise the opening clause is added only if the question names an element that is neither 用神
 * nor 喜神.
 */
const nameFor = told(({ talk, use, joy }) => {
  const asksForOther = namedIn(talk, ELEMENTS).some((name) => name !== use && name !== joy);
  if (PICKS.test(talk.question)) return [BY_EAR, `两个都喜欢，就挑带${use}或${joy}意思的那个。`];
  return [
    `${asksForOther ? "不用照着缺的补，" : ""}名字里可以带${use}或${joy}的意思。`,
    `不必非要偏旁，${EASY_NAME}`,
    "已经用惯的名字，不用改。",
  ];
});
const nameElsewhere = told(({ talk }) => [
  PICKS.test(talk.question) ? BY_EAR : "名字要照孩子自己的八字取，还没出生就先备两三个喜欢的。",
  "生下来给孩子建一份档案，再从右上角换过去问我，我就能说该带哪一行。",
  EASY_NAME,
  /属|忌|避|笔画/.test(talk.question) ? "属相忌哪个字、笔画吉不吉，各家说的不一样，不用照着避。" : "",
]);
/** Whether the record that is open is the child's. */
const isOfChild = ({ person, now }: Talk) => !person.isOwn && isChild(person, yearAt(now));

/** Which elements a birth has, and what people do with them. */
export const elements: Readings = {
  "": told(balance),
  // The table is made from the talk itself, because `extremes` sees only `Known` and gives back
  // sentences, which have no place for a table.
  比重: (talk) => ({ ...told(extremes)(talk), table: tableOf(talk) }),
  缺不缺: told((known) => amount(known, false)),
  多不多: told((known) => amount(known, true)),
  命: told(ownElement),
  用神: told(helper),
  忌神: told(({ person, use }) => [
    `您的忌神是${elementAs(person, "忌神")}，仇神是${elementAs(person, "仇神")}。`,
    "忌神就是对您最没有帮助、不必去添的那一行，躲不开也不用怕。",
    `真正要记住的是用神${use}，多借它的力就好。`,
  ]),
  补: whatToAdd,
  太多: told(excess),
  颜色: told((known) => judged(known, [...colorsFor(known), NOT_ALL])),
  数字: told(({ talk, person, day, use, joy, ofUse, ofJoy }) => [
    bestOf(talk.question, digitsOf(ofUse.numbers), digitsOf(ofJoy.numbers)) +
      (asksWhether(talk.question) ? "哪个数字都能用，不要紧；" : "") +
      (day === undefined
        ? `您的幸运数字是${ofUse.numbers}，其次是${ofJoy.numbers}。`
        : `这一天的幸运数字是${luckyNumbers(SixtyCycle.ofDay(day), person.self).join("和")}。`),
    `数字按五行取：${use}配${ofUse.numbers}，${joy}配${ofJoy.numbers}。`,
    "挑门牌、尾号时图个顺心就好。",
  ]),
  首饰: told((known) => {
    const own = judged(known, [`适合戴${known.ofUse.wear}。`, `也可以换成${known.ofJoy.wear}。`, GLAD]);
    // The question about the hand gets its answer in front, and the advice on what to wear still
    // follows.
    return /左手|右手|哪只手/.test(known.talk.question) ? ["戴哪只手都行，不碍着干活就好。", ...own.flat()] : own;
  }),
  金银: told(({ ofUse }) => ["都可以，金和银五行都属金，挑自己看着舒服的那个。", `更合您的是${ofUse.wear}。`, GLAD]),
  季节: told((known) => [seasonFor(known), "要紧的事可以往那时候放；别的季节照常过，步子放稳就好。"]),
  取名: nameFor,
  // 用神 and 喜神 are those of the open record, so they may guide the name only if that record is the
  // child's. Otherwise the answer asks for a record of the child first.
  孩子取名: (talk) => (isOfChild(talk) ? nameFor : nameElsewhere)(talk),
};

/** Of 5和10 the digits that speak for a number: 5 and 0. */
const digitsOf = (numbers: string) => numbers.replace("10", "0");

/** 168、377还是529 */
function bestOf(question: string, best: string, next: string): string {
  // Only runs of two or more digits count as choices, so a lone digit in the question is not
  // compared.
  const choices = question.match(/\d{2,}/g) ?? [];
  // A digit among the best scores 2, one among the next best 1, and the sum is divided by the
  // length so that a long number does not win by its length. With 5和0 as best and 2和7 as next, 529
  // gets (2 + 1 + 0) / 3 = 1 and 168 gets 0.
  const scoreOf = (number: string) =>
    Array.from(number).reduce((sum, digit) => sum + (best.includes(digit) ? 2 : next.includes(digit) ? 1 : 0), 0) /
    number.length;
  const [first = "", second] = choices.toSorted((one, other) => scoreOf(other) - scoreOf(one));
  // With one number there is nothing to compare, and with a tie at the top no winner is named;
  // both give an empty string, which the caller simply puts before its own sentence.
  return second && scoreOf(first) > scoreOf(second) ? `${first}更合您。` : "";
}

/** Those of a day are the same for everybody, and stand on the energy page too. */
function colorsFor({ day, use, joy, ofUse, ofJoy }: Known): Sentences {
  const ofBirth = `您用的是${use}，喜的是${joy}，`;
  if (day === undefined) return [`${ofUse.colors}最合适，其次是${ofJoy.colors}。`, `${ofBirth}颜色就照这两行取。`];
  const [best = "", next = ""] = luckyColors(day).map(({ systems }) =>
    listed(systems.map(({ name }) => name.replace("系", ""))),
  );
  return [
    `这一天的幸运色是${best}，其次是${next}。`,
    `它随当天的天干走，人人一样。${ofBirth}平常多用${ofUse.colors}。`,
  ];
}

/** Colours and what jewels are made of. */
const THINGS = Object.entries(phrases.things).flatMap(([element, names]) =>
  names.split(" ").map((name) => ({ element, name })),
);
/**
 * The position is the rank, 0 being the best, and `SUITS` has its verdicts in the same order, so
 * the two lists must change together. A role that is not in here would get -1 and sort ahead of
 * 用神.
 */
const BEST_FIRST = ["用神", "喜神", "闲神", "仇神", "忌神"];
const SUITS = ["很合适。", "合适。", "一般，不加分也不减分。", "不算最合您，也不碍事。", "不算最合您，也不碍事。"];

/** 黑色适合我吗, 买车选白的还是黑的 */
function verdictOn({ talk, person }: Known): string {
  const names = namedIn(
    talk,
    THINGS.map(({ name }) => name),
  );
  // 黄金 is a metal, and 白玉 a stone.
  const meant = names.filter((name) => !names.some((next) => talk.question.includes(name + next)));
  // Each thing takes the rank of its element's role for this person, and the best comes first.
  const ranked = THINGS.filter(({ name }) => meant.includes(name))
    .map(({ name, element }) => ({ name, rank: BEST_FIRST.indexOf(roleOf(person, element)) }))
    .toSorted((one, other) => one.rank - other.rank);
  const [best] = ranked;
  if (!best || !asksWhether(talk.question)) return "";
  // A winner is named only if something else ranks lower: 白 at 0 against 黑 at 3 gives 白的更合您. A
  // single thing, or several of equal rank, gets the plain verdict for that rank.
  return ranked.some(({ rank }) => rank > best.rank) ? `${best.name}的更合您。` : (SUITS[best.rank] ?? "");
}

/** A day has colours of its own. */
function judged(known: Known, sentences: Sentences): Sentences {
  const verdict = known.day === undefined ? verdictOn(known) : "";
  return verdict ? [verdict, ...sentences.flat()] : sentences;
}

/**
 * 土 has no season here. Somebody whose 用神 is 土 and 喜神 火 therefore hears 夏 as the best, since it
 * has the lowest rank among the four.
 */
const SEASONS: Readonly<Record<string, string>> = { 春: "木", 夏: "火", 秋: "金", 冬: "水" };

/** The best season, or the better of those that are named. */
function seasonFor({ talk, person }: Known): string {
  const named = namedIn(talk, Object.keys(SEASONS));
  const rank = (season: string) => BEST_FIRST.indexOf(roleOf(person, SEASONS[season] ?? ""));
  // Two or more named seasons are ranked among themselves. With one or none, all four are ranked,
  // and the one that is named gets a verdict of its own in front.
  const [best, next] = (named.length > 1 ? named : Object.keys(SEASONS)).toSorted((a, b) => rank(a) - rank(b));
  if (named.length > 1) return `${best}天比${next}天更合您。`;
  const [verdict] = named.map((season) => SUITS[rank(season)]);
  return `${verdict ?? ""}一年里，${best}天对您最合适，其次是${next}天。`;
}

/** Yes or no to 我是木命吗. By the year it may be so after all. */
function isOwn(talk: Talk, element: string, sound: string): string {
  const [asked, other] = namedIn(talk, ELEMENTS);
  // Yes or no fits only if exactly one element is named and the question really asks 是 or 算; 是什么
  // and 还是 do not count.
  if (!asked || other || !/(?<!还)[是算](?!什么|哪)/.test(talk.question)) return "";
  if (asked === element) return "是的，";
  // If the day stem says otherwise but the 纳音 of the year ends in the element, as 海中金 does in 金,
  // neither yes nor no is said, and the sentences that follow explain both views.
  return sound.endsWith(asked) ? "" : "不是，";
}

/**
 * The element comes from the stem of the day, the 纳音 from the whole pillar of the year. The last
 * character is cut from the text for 用神 so that the sentence can run on.
 */
function ownElement(known: Known): Sentences {
  const [year, , day] = known.person.chart.pillars;
  const stem = day.getHeavenStem();
  const [element, sound] = [stem.getElement().getName(), year.getSound().getName()];
  return [
    `${isOwn(known.talk, element, sound)}您的日主是${stem}，五行属${element}。`,
    `平常说的“${sound}命”，看的是出生年的纳音，两种说法各看各的。`,
    `${terms.own.用神.slice(0, -1)}，对您来说是${known.use}。`,
  ];
}

const WELCOME: Readonly<Record<string, string>> = {
  用神: "最帮得上您",
  喜神: "对您有帮助",
  闲神: "多点少点都不要紧",
  仇神: "不必添",
  忌神: "最不必添",
};

/** The element that a question names, with what it is for somebody. */
function named({ talk, person, shares }: Known) {
  // Only the first element found counts. If none is named, the result is undefined, which callers
  // take as the sign to answer in general.
  const [name] = namedIn(talk, ELEMENTS);
  const share = shares.find((each) => each.name === name);
  return share && { ...share, role: roleOf(person, share.name) };
}

/** What helps most, or whether it is the one that is named. */
function helper(known: Known): Sentences {
  const { person, use, joy } = known;
  const element = named(known);
  const lead = !element
    ? `您的用神是${use}，喜神是${joy}，忌神是${elementAs(person, "忌神")}。`
    : element.name === use
      ? `是的，您的用神就是${use}。`
      : `不是，您的用神是${use}。${element.name}对您来说是${element.role}。`;
  return [lead, terms.own.用神, groundOf(person), habitOf(known)];
}

/** Whether the element that is named is worth adding, or which one is. */
function supplement(known: Known): Sentences {
  const { person, use, joy, ofUse, ofJoy } = known;
  const element = named(known);
  // Without a named element the advice below would be about habits and colours, so for somebody
  // who has died `helper` answers instead, and its habit line stays empty.
  if (!element && person.isOver) return helper(known);
  if (!element)
    return [
      `补${use}就好：${ofUse.habit}。`,
      `颜色上多用${ofUse.colors}，其次是${ofJoy.colors}。`,
      `${joy}也帮得上您，缺的那一行不用特意去凑。`,
    ];
  const { name, role } = element;
  return role === "用神" || role === "喜神"
    ? [`可以补，${name}${WELCOME[role]}。`, `办法很平常：${LORE[name]?.habit}。`, `颜色上多用${LORE[name]?.colors}。`]
    : [`不用特意补${name}，它对您来说是${role}。`, `八字讲究的是找平，不是凑齐。真想补，补${use}：${ofUse.habit}。`];
}

/** What to do about an element that weighs too much. */
function excess(known: Known): Sentences {
  const { use, ofUse } = known;
  const element = named(known);
  // An element that helps is not to be reduced, even if the question calls it too much.
  if (element?.role === "用神" || element?.role === "喜神")
    return [`不用减，${element.name}${WELCOME[element.role]}。`, habitOf(known)];
  return [`不用去减${element?.name ?? "哪一行"}，多用${use}来找平就好。`, `办法很平常：${ofUse.habit}。`];
}

/** Whether the element that is named is missing, or too much. */
function amount(known: Known, asksForMuch: boolean): Sentences {
  const element = named(known);
  if (!element) return balance(known);
  const { name, role, num, ratio } = element;
  const count = `有${num}个${name}`;
  // The count is tested before the weight: an element without a visible character is missing even
  // if hidden stems give it a share, which is then mentioned. From 30% or four characters on it is
  // much. Three characters at 28% are 不缺 or 不算多, and the percentage is left out.
  const lead =
    num === 0
      ? `${asksForMuch ? "不多" : "缺"}，明面上没有${name}${ratio > 0 ? "，地支里藏着一点" : ""}。`
      : ratio >= 30 || num >= 4
        ? `${asksForMuch ? "多" : "不缺，还偏多"}，${count}，占了${Math.round(ratio)}%。`
        : `${asksForMuch ? "不算多" : "不缺"}，${count}。`;
  return [lead, `${name}对您来说是${role}，${WELCOME[role]}。`, "缺不等于坏，多也不等于好，看的是整体平不平。"];
}

/**
 * Sorting makes a new array, so `shares` keeps its order for the other sentences.
 */
const byWeight = ({ shares }: Known) => shares.toSorted((one, other) => other.ratio - one.ratio);

function extremes(known: Known): Sentences {
  const ranked = byWeight(known);
  return [`${ranked[0]?.name}最重，${ranked.at(-1)?.name}最轻。`];
}

function tableOf({ person }: Talk): Table {
  const rows = sharesOf(person).map(({ name, num, ratio }) => [
    name,
    `${num}个`,
    `${Math.round(ratio)}%`,
    roleOf(person, name),
  ]);
  return { head: ["五行", "字数", "比重", "对您来说"], rows };
}

/** An element weighs too much from here on, in percent. */
const HEAVY = 40;

/**
 * Missing goes by visible characters, heavy by weight, so an element can be called missing and
 * still have a share. The limit is tested before rounding: 39.6% is not heavy, though it would
 * round to 40. The remark that what is missing need not be added is dropped if 用神 itself is
 * missing.
 */
function balance(known: Known): Sentences {
  const { shares, use } = known;
  const missing = shares.filter(({ num }) => num === 0).map(({ name }) => name);
  const [{ name, ratio } = { name: "", ratio: 0 }] = byWeight(known);
  return [
    missing.length > 0 ? `明面上缺${listed(missing)}。` : "五行都有，不缺。",
    ratio >= HEAVY
      ? `${name}占了${Math.round(ratio)}%，偏重。`
      : `${missing.length > 0 ? "其余" : ""}几行都有分量，不算偏。`,
    `${missing.length > 0 && !missing.includes(use) ? "缺的不一定要补：" : ""}真正帮您的是${use}。`,
    habitOf(known),
  ];
}
