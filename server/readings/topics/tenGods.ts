/*
 * Explains the ten gods of a birth: where they stand, what they mean, how heavy their group is and
 * whether it is welcome. `told` turns the names in a question, or in the talk it goes on from,
 * into records made by `godIn`, and hands these to the sentences of the reading. A named
 * combination of gods goes before single gods, and a question with neither gets an overview and a
 * table.
 */
import { COMBINATIONS } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import { sharesInWords } from "../cards.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type Person, roleOf, sharesOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import {
  asksWhetherGood,
  goingOn,
  ledBy,
  listed,
  namedIn,
  type Reading,
  type Readings,
  type Sentences,
  type Table,
  type Talk,
} from "../Talk.ts";

type Group = "比劫" | "食伤" | "财星" | "官杀" | "印星";

/**
 * The first god of a group speaks for it: `godIn` explains 财星 with the words on 正财. Swapping a
 * pair would change that meaning.
 */
const GROUPS: Readonly<Record<Group, readonly string[]>> = {
  比劫: ["比肩", "劫财"],
  食伤: ["食神", "伤官"],
  财星: ["正财", "偏财"],
  官杀: ["正官", "七杀"],
  印星: ["正印", "偏印"],
};

export const GODS = Object.values(GROUPS).flat();

/**
 * A name found here stays as it is in the answer and only lends its group, so 官星 is still called
 * 官星. Names in CALLED are replaced instead, and what replaces them must be a key here, because
 * `godIn` looks it up without a fallback.
 */
const NAMES: Readonly<Record<string, Group>> = {
  ...Object.fromEntries(
    Object.entries(GROUPS).flatMap(([group, gods]) => [group, ...gods].map((name) => [name, group as Group])),
  ),
  官星: "官杀",
  夫星: "官杀",
  妻星: "财星",
};
/** What people say instead. */
const CALLED: Readonly<Record<string, string>> = {
  枭神: "偏印",
  枭印: "偏印",
  偏官: "七杀",
  七煞: "七杀",
  杀重: "七杀",
  财多: "财星",
  官多: "官星",
  印多: "印星",
};

/** Where the ten gods stand: those that show, and those that are hidden. */
export function placesOf({ chart, known }: Person, gods: readonly string[]) {
  const day = chart.pillars[2].getHeavenStem();
  // A stem has no god by itself; it gets one by its relation to the stem of the day.
  const isSuch = (stem: typeof day) => gods.includes(day.getTenStar(stem).getName());
  const placed = known.map((pillar, place) => ({ pillar, place, name: "年月日时".charAt(place) }));
  // The day stem is left out of those that show, because measured against itself it would put a 比肩
  // in every birth. The day branch does count among the hidden.
  return {
    shown: placed
      .filter(({ pillar, place }) => place !== 2 && isSuch(pillar.getHeavenStem()))
      .map(({ name }) => `${name}干`),
    hidden: placed
      .filter(({ pillar }) =>
        pillar
          .getEarthBranch()
          .getHideHeavenStems()
          .some((each) => isSuch(each.getHeavenStem())),
      )
      .map(({ name }) => `${name}支`),
  };
}

/** A god, or a group of two, as it stands in a birth. */
interface God {
  /**
   * May be a single god, a group, or another word for a group such as 妻星.
   */
  readonly name: string;
  readonly group: Group;
  /** 在月干露着 */
  readonly where: string;
  readonly means: string;
  /** 旧说聪明而好胜。 */
  readonly old: string;
  /** Whether a birth has enough of it to show. */
  readonly isFelt: boolean;
  /** What it is good for. */
  readonly use: string;
  /** 偏少 */
  readonly amount: string;
  /** How much of the birth its group is, in percent. */
  readonly share: number;
  /** 用神 */
  readonly role: string;
}

/**
 * The first sentence is used as the meaning and the last as the old saying, so the order of
 * sentences in the paragraph matters.
 */
const wordsOn = (god: string) => sentencesOf(paragraphsOf("hans", "zhuXing", god)?.[1] ?? "");

/** 代表创意、口才与求新。 */
export const meaningOf = (god: string): string => wordsOn(god)[0] ?? "";

function godIn(person: Person, name: string): God {
  const group = NAMES[name] as Group;
  // A name that is not one of the gods of its group stands for both: 妻星 looks for 正财 and 偏财, while
  // 偏财 looks for itself alone.
  const gods = GROUPS[group].includes(name) ? [name] : GROUPS[group];
  const { shown, hidden } = placesOf(person, gods);
  // The share is that of the whole group even when one god is asked about, so 伤官 and 食神 get the
  // same figure.
  const { ratio = 0, name: element = "" } = sharesOf(person).find(({ shiShen }) => shiShen === group) ?? {};
  // Rounded before the limits of 15 and 30 are applied, so words and figure agree: 14.6 is shown
  // as 15 and counts as 分量适中.
  const share = Math.round(ratio);
  const [god = name] = gods;
  return {
    ...{ name, group, share, where: whereOf(shown, hidden), role: roleOf(person, element) },
    means: meaningOf(god),
    use: phrases.groups[group],
    old: `旧说${wordsOn(god).at(-1)}`,
    isFelt: shown.length + hidden.length > 0 && share >= 15,
    amount: share >= 30 ? "偏多" : share >= 15 ? "分量适中" : share > 0 ? "偏少" : "几乎看不见",
  };
}

function whereOf(shown: readonly string[], hidden: readonly string[]): string {
  // Gods that show go first and hidden ones are added: 年干 and 月支 give 在年干露着，月支里也藏着.
  if (shown.length > 0) return `在${listed(shown)}露着${hidden.length > 0 ? `，${listed(hidden)}里也藏着` : ""}`;
  return hidden.length > 0 ? `不在明处，藏在${listed(hidden)}里` : "在您的八字里没有出现";
}

const godsIn = (talk: Talk): string[] =>
  namedIn(talk, [...Object.keys(NAMES), ...Object.keys(CALLED)]).map((name) => CALLED[name] ?? name);

/** Of the gods that a question names, or goes on with; without any, of all. */
const told =
  (sentencesOn: (god: God, ...others: God[]) => Sentences): Reading =>
  (talk) => {
    const { person } = talk;
    const own = godsIn(talk);
    // 十神 or 哪 asks about all of them, so the gods of the talk before must not be carried over.
    const names = own.length > 0 || /十神|哪/.test(talk.question) ? own : godsIn(goingOn(talk));
    // Repeats are removed after the popular names are replaced, so 枭神 and 偏印 in one question count
    // as one god.
    const [god, ...others] = [...new Set(names)].map((name) => godIn(person, name));
    // A combination wins even when the question also names a god. Undefined here means that
    // neither was found.
    const named = combination(talk) ?? (god && sentencesOn(god, ...others));
    const [lead, ...rest] = named ?? overview(person);
    const shares = sharesInWords(person);
    const found = { lead, rest, steps: [selfStep(person), `${shares}。`], facts: [`十神比重：${shares}`] };
    // Only the overview gets the table, since its last sentence points to it.
    if (!named) return { ...found, table: tableOf(person) };
    // A combination can be answered without any single god, hence the test for one before its role
    // is told.
    return ledBy(
      god && asksWhetherGood(talk.question) ? `十神不分好坏，${god.name}对您来说是${god.role}。` : "",
      found,
    );
  };

/**
 * The old saying is told only when the god stands somewhere and its group has at least 15%; a weak
 * one goes without it.
 */
const characterOf = ({ name, means, old, isFelt, use }: God) => [name + means, isFelt ? old : "", use];

/** Where the ten gods stand in a birth, what they mean, and how much of each there is. */
export const tenGods: Readings = {
  "": told((god) => [`${god.name}${god.where}。`, ...characterOf(god)]),
  意思: told((god, ...others) =>
    others.length > 0
      ? [
          [god, ...others].map(({ name, means }) => name + means).join(""),
          ...[god, ...others].map(({ name, where }) => `${name}${where}。`),
        ]
      : [god.name + god.means, god.old, `它${god.where}。`, god.use],
  ),
  多不多: told((god) => [
    `${god.amount}，${god.group}一共占${god.share}%。`,
    `${god.name}${god.where}。`,
    ...characterOf(god),
  ]),
  // The question is known only when it is asked, so the choice is made inside the call. Without 多,
  // 重 or 旺 it is taken as a question about too little.
  怎么办: (talk) => told(/[多重旺]/.test(talk.question) ? tooMuch : tooLittle)(talk),
};

const isWelcome = ({ role }: God) => role === "用神" || role === "喜神";

/** 伤官多怎么办 */
function tooMuch(god: God): Sentences {
  const { name, share, amount, means, use, isFelt } = god;
  // Being welcome comes before weight: a heavy 用神 is said to do no harm. Of the others, only one
  // that is felt is told what to do with it.
  const lead = isWelcome(god) ? `${name}对您有帮助，多了不碍事。` : isFelt ? `不用怕，${use}` : "不用担心，其实不多。";
  return [lead, `${name}占${share}%，${amount}。`, name + means];
}

/** 财星弱怎么办 */
function tooLittle(god: God): Sentences {
  // Only a welcome god is recommended for more use; for the others the answer names their role and
  // says that more would tire.
  const { name, role, share, amount, means, use, isFelt } = god;
  return [
    isWelcome(god) ? `${name}对您有帮助，可以多用它。` : `不用补，${name}对您来说是${role}，多了反而累。`,
    `它占${share}%，${amount}。`,
    `${name}${means}`,
    isWelcome(god) ? "从这几样里挑一样，每天做一点。" : isFelt ? use : "少了它，就靠别的长处过日子。",
  ];
}

/** Pairs that people have heard frightening things about. */
const PAIRS: Readonly<Record<string, readonly [one: string, other: string, means: string]>> = {
  伤官见官: ["伤官", "正官", "嘴上不饶人，又要守规矩，两头容易打架"],
  官杀混杂: ["正官", "七杀", "两种管束一起来，不知道听谁的"],
};

/** What gods that stand together are said to do: 食神生财 */
export function combination(talk: Talk): Sentences | undefined {
  const { person } = talk;
  // Only the first combination is answered, even if the question names several.
  const [name = ""] = namedIn(talk, COMBINATIONS);
  const pair = PAIRS[name];
  if (pair) {
    const [one, other, means] = pair;
    // Both gods must show on the stems; one that is only hidden in a branch does not make the
    // pair.
    const isSo = [one, other].every((god) => placesOf(person, [god]).shown.length > 0);
    return [
      isSo ? `有，天干上${one}和${other}都露出来了。` : `没有，${one}和${other}没有同时露在天干上。`,
      `${name}说的是${means}。`,
      isSo ? "知道了就好办：要紧的话隔一晚再说，答应的事写下来。" : "古书把它说得重，其实遇到了也只是多费点口舌。",
    ];
  }
  // Pairs in PAIRS have returned by now, so the paragraphs serve the other names.
  const [means, old = ""] = sentencesOf(paragraphsOf("hans", "shiShenZuHe", name)?.[0] ?? "");
  const isOwn = person.judgements.shiShenZuHe === name;
  // Without a text the result is undefined, and `told` goes on to single gods or the overview.
  return means ? [`${name}是说${means}`, old, `您的八字${isOwn ? "正是" : "不是"}这一种。`] : undefined;
}

/**
 * Sorts a copy, so the list from `sharesOf` keeps its order. The overview and the table both use
 * this ranking, so the group called heaviest is also the first row.
 */
const ranked = (person: Person) => sharesOf(person).toSorted((one, other) => other.ratio - one.ratio);

const overview = (person: Person): Sentences => [
  `您的命盘里，${ranked(person)[0]?.shiShen}最重。`,
  "十神一共五组，各占多少、合不合您用，都在表里：",
];

const tableOf = (person: Person): Table => ({
  head: ["十神", "五行", "比重", "对您来说"],
  rows: ranked(person).map(({ shiShen, name, ratio }) => [
    shiShen,
    name,
    `${Math.round(ratio)}%`,
    roleOf(person, name),
  ]),
});
