import { elementsOf } from "#engines/bazi/index.ts";
import { luckyColors } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { luckyNumbers } from "../../energy/luckyNumbers.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { elementAs, type Person, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

type Lore = (typeof phrases.elements)["木"];
const LORE = phrases.elements as Readonly<Record<string, Lore>>;

/** What an answer about elements is made of. */
interface Known {
  readonly person: Person;
  readonly question: string;
  /** The day that is asked about. */
  readonly day: number | undefined;
  readonly shares: ReturnType<typeof elementsOf>["wuXing"];
  /** 用神 and 喜神, with what people connect with them. */
  readonly use: string;
  readonly joy: string;
  readonly ofUse: Lore;
  readonly ofJoy: Lore;
}

/** The first sentence answers; the others add to it. */
type Sentences = readonly [lead: string, ...rest: string[]];

const habitOf = ({ use, ofUse }: Known) => `想借${use}的力，不用花钱：${ofUse.habit}。`;
const meaningOf = ({ use }: Known) => `用神就是最能帮您把力气找平的那一行，对您来说是${use}。`;

/** What people ask about, the particular before the general. */
const kinds: readonly (readonly [asked: RegExp, tell: (known: Known) => Sentences])[] = [
  [/颜色|幸运色|穿什么/, (known) => [...colorsFor(known), "挑一件常穿的就够，不必全身都换。"]],
  [
    /数字|几楼|楼层|尾号|车牌|门牌/,
    ({ person, day, use, joy, ofUse, ofJoy }) => [
      day === undefined
        ? `您的幸运数字是${ofUse.numbers}，其次是${ofJoy.numbers}。`
        : `这一天的幸运数字是${luckyNumbers(SixtyCycle.ofDay(day), person.self).join("和")}。`,
      `数字按五行取：${use}配${ofUse.numbers}，${joy}配${ofJoy.numbers}。`,
      "挑门牌、尾号时图个顺心就好。",
    ],
  ],
  [
    /戴金|戴银|金还是银/,
    ({ ofUse }) => [
      "都可以，金和银五行都属金，挑自己看着舒服的那个。",
      `更合您的是${ofUse.wear}。`,
      "首饰旺不旺人，说到底是戴着高兴，不必为它花大钱。",
    ],
  ],
  [
    /戴|首饰|佩|水晶|手串|转运珠/,
    ({ ofUse, ofJoy }) => [
      `适合戴${ofUse.wear}。`,
      `也可以换成${ofJoy.wear}。`,
      "首饰旺不旺人，说到底是戴着高兴，不必为它花大钱。",
    ],
  ],
  [/季节|[春夏秋冬]天/, (known) => [seasonFor(known), "要紧的事可以往那时候放；别的季节照常过，步子放稳就好。"]],
  [
    /(孩子|宝宝|儿子|女儿|小孩|孙子|孙女).*(取|起|名)|给(孩子|宝宝|儿子|女儿)/,
    () => [
      "名字要照孩子自己的八字取。",
      "给孩子建一份档案，再从右上角换过去问我，我就能说该带哪一行。",
      "读着顺口、写着好认、家里人喜欢，比补五行要紧。",
    ],
  ],
  [
    /取名|起名|改名|名字|店名|公司名|品牌名/,
    ({ use, joy }) => [
      `名字里可以带${use}或${joy}的意思。`,
      "不必非要偏旁，读着顺口、写着好认、家里人喜欢，比补五行要紧。",
      "已经用惯的名字，不用改。",
    ],
  ],
  [/[金木水火土]命|属什么/, ownElement],
  [/[金木水火土]/, namedElement],
  [
    /忌神|忌什么|仇神/,
    ({ person, use }) => [
      `您的忌神是${elementAs(person, "忌神")}，仇神是${elementAs(person, "仇神")}。`,
      "忌神就是对您最没有帮助、不必去添的那一行，躲不开也不用怕。",
      `真正要记住的是用神${use}，多借它的力就好。`,
    ],
  ],
  [
    /怎么补|该补|补什么/,
    ({ use, joy, ofUse, ofJoy }) => [
      `补${use}就好：${ofUse.habit}。`,
      `颜色上多用${ofUse.colors}，其次是${ofJoy.colors}。`,
      `${joy}也帮得上您，缺的那一行不用特意去凑。`,
    ],
  ],
  [
    /用神|喜神|喜用|喜什么|运|旺我|建议/,
    (known) => [
      `您的用神是${known.use}，喜神是${known.joy}，忌神是${elementAs(known.person, "忌神")}。`,
      meaningOf(known),
      habitOf(known),
    ],
  ],
  [/比例|多少/, shareTable],
  [/(?:)/, balance],
];

export function elements({ person, question: asked, matter = "", time }: Talk): Found {
  // 那明天呢 still asks for colours.
  const question = asked.includes(matter) ? asked : asked + matter;
  const { wuXing: shares } = elementsOf(person.chart.pillars, person.known);
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const day = time?.unit === "day" ? time.day : undefined;
  const known = { person, question, day, shares, use, joy, ofUse: LORE[use] as Lore, ofJoy: LORE[joy] as Lore };
  const [lead = "", ...rest] = kinds.find(([kind]) => kind.test(question))?.[1](known) ?? [];
  return {
    answer: `${bold(lead)} ${rest.join("")}`,
    steps: [
      `${person.known.length * 2}个字里，${shares.map(({ name, num }) => `${name}${num}个`).join("、")}。`,
      selfStep(person),
    ],
    facts: [`五行：${shares.map(({ name, num, ratio }) => `${name}${num}个占${Math.round(ratio)}%`).join("，")}`],
  };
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

const SEASONS: Readonly<Record<string, string>> = { 春: "木", 夏: "火", 秋: "金", 冬: "水" };
const BEST_FIRST = ["用神", "喜神", "闲神", "仇神", "忌神"];

/** The best season, or the better of those that are named. */
function seasonFor({ person, question }: Known): string {
  const named = Object.keys(SEASONS).filter((season) => question.includes(season));
  const rank = (season: string) => BEST_FIRST.indexOf(roleOf(person, SEASONS[season] ?? ""));
  const [best, next] = (named.length > 1 ? named : Object.keys(SEASONS)).toSorted((a, b) => rank(a) - rank(b));
  return named.length > 1 ? `${best}天比${next}天更合您。` : `一年里，${best}天对您最合适，其次是${next}天。`;
}

function ownElement(known: Known): Sentences {
  const [year, , day] = known.person.chart.pillars;
  const stem = day.getHeavenStem();
  return [
    `您的日主是${stem}，五行属${stem.getElement()}。`,
    `平常说的“${year.getSound()}命”，看的是出生年的纳音，两种说法各看各的。`,
    meaningOf(known),
  ];
}

const WELCOME: Readonly<Record<string, string>> = {
  用神: "最帮得上您",
  喜神: "对您有帮助",
  闲神: "多点少点都不要紧",
  仇神: "不必添",
  忌神: "最不必添",
};

/** Whether an element is missing, too much, needed or the right one. */
function namedElement(known: Known): Sentences {
  const { person, question, shares, use, ofUse } = known;
  const element = /[金木水火土]/.exec(question)?.[0] ?? "";
  const role = roleOf(person, element);
  if (/是[金木水火土]吗/.test(question))
    return [
      element === use ? `是的，您的用神就是${use}。` : `不是，您的用神是${use}。${element}对您来说是${role}。`,
      meaningOf(known),
      habitOf(known),
    ];
  if (/补|需要|怎么办/.test(question))
    return role === "用神" || role === "喜神"
      ? [
          `可以补，${element}${WELCOME[role]}。`,
          `办法很平常：${LORE[element]?.habit}。`,
          `颜色上多用${LORE[element]?.colors}。`,
        ]
      : [
          `不用特意补${element}，它对您来说是${role}。`,
          `八字讲究的是找平，不是凑齐。真想补，补${use}：${ofUse.habit}。`,
        ];
  const { num = 0, ratio = 0 } = shares.find(({ name }) => name === element) ?? {};
  return [
    amountOf(element, num, ratio, /多|旺/.test(question)),
    `${element}对您来说是${role}，${WELCOME[role]}。`,
    "缺不等于坏，多也不等于好，看的是整体平不平。",
  ];
}

function amountOf(element: string, number: number, ratio: number, asksForMuch: boolean): string {
  if (number === 0)
    return `${asksForMuch ? "不多" : "缺"}，明面上没有${element}${ratio > 0 ? "，地支里藏着一点" : ""}。`;
  if (ratio >= 30 || number >= 4)
    return `${asksForMuch ? "多" : "不缺，还偏多"}，有${number}个${element}，占了${Math.round(ratio)}%。`;
  return `${asksForMuch ? "不算多" : "不缺"}，有${number}个${element}。`;
}

const byWeight = ({ shares }: Known) => shares.toSorted((one, other) => other.ratio - one.ratio);

function shareTable(known: Known): Sentences {
  const rows = known.shares.map(
    ({ name, num, ratio }) => `| ${name} | ${num}个 | ${Math.round(ratio)}% | ${roleOf(known.person, name)} |`,
  );
  const ranked = byWeight(known);
  return [
    `${ranked[0]?.name}最重，${ranked.at(-1)?.name}最轻。`,
    `\n\n| 五行 | 字数 | 比重 | 对您来说 |\n| --- | --- | --- | --- |\n${rows.join("\n")}`,
  ];
}

/** An element weighs too much from here on, in percent. */
const HEAVY = 40;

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
