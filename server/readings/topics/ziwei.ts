import {
  type FunctionalPalace,
  getPalace,
  MAJOR_STARS,
  MINOR_STARS,
  MUTAGENS,
  PALACE_NAMES,
  type PalaceName,
  type StarName,
  type ZiweiChartVM,
} from "#engines/zuvra/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { ziweiOf, ziweiYear } from "../../ziwei/ziweiOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import terms from "../data/terms.json" with { type: "json" };
import { yearAt } from "../moments.ts";
import { isChild } from "../Person.ts";
import {
  allStars,
  inDetail,
  natureOf,
  palaceIn,
  purposeOf,
  starsIn,
  TRAITS,
  titleOf,
  topicOf,
  unknownHour,
} from "../palaces.ts";
import { type Found, listed, namedIn, type Reading, type Readings, type Talk } from "../Talk.ts";
import { beyondLife } from "../times/wordings.ts";

/** What people call a palace, and its name. */
const PALACES: Readonly<Record<string, PalaceName>> = {
  ...Object.fromEntries(PALACE_NAMES.map((name) => [titleOf(name), name])),
  ...{ 仆役宫: "交友", 奴仆宫: "交友", 事业宫: "官禄" },
};

const FORMATIONS: Readonly<Record<string, readonly StarName[]>> = {
  杀破狼: ["七杀", "破军", "贪狼"],
  机月同梁: ["天机", "太阴", "天同", "天梁"],
};

/** What people call stars. The art itself bears the name of one. */
const STARS: Readonly<Record<string, readonly StarName[]>> = {
  ...Object.fromEntries([...MAJOR_STARS, ...MINOR_STARS].slice(1).map((name) => [name, [name]])),
  ...Object.fromEntries(["紫微星", "紫薇星", "紫微在", "紫微坐", "紫微入"].map((name) => [name, ["紫微"]])),
  紫微天府: ["紫微", "天府"],
  ...FORMATIONS,
};

/** A question with the chart, and the palace and the stars that it names. */
interface Known {
  readonly talk: Talk;
  readonly chart: ZiweiChartVM;
  readonly palace: PalaceName | undefined;
  readonly stars: readonly StarName[];
}

const told =
  (reading: (known: Known) => Found): Reading =>
  (talk) => {
    const { record, config } = talk.person;
    if (record.hourUnknown) return unknownHour(talk.person);
    const [palace = ""] = namedIn(talk, Object.keys(PALACES));
    const stars = namedIn(talk, Object.keys(STARS)).flatMap((name) => STARS[name] ?? []);
    return reading({ talk, chart: ziweiOf(record, config), palace: PALACES[palace], stars });
  };

/** What the twelve palaces say. */
export const ziwei: Readings = {
  "": told(named),
  宫位: told(named),
  坐命: told(underStars),
  流年: told((known) => (known.talk.question.includes("大限") ? inDecade : inYear)(known)),
};

const TRANSFORMATIONS = MUTAGENS.map((mutagen) => `化${mutagen}`);

function named(known: Known): Found {
  const { talk, chart, palace, stars } = known;
  const [first, another] = namedIn(talk, ["四化", "身宫", ...TRANSFORMATIONS]);
  // 化禄化权化科化忌是什么 asks about all of them.
  const term = another ? "四化" : first;
  if (term === "身宫") return body(chart);
  if (term) return transformations(known, term);
  const [together] = namedIn(talk, Object.keys(FORMATIONS));
  if (together) return formation(known, together);
  if (stars.length > 0) return whereStars(known);
  if (!palace && talk.question.includes("大限")) return inDecade(known);
  if (talk.time && !palace) return inYear(known);
  return { ...palaceIn(talk, palace ?? spokenOf(talk)), questions: ["我的夫妻宫怎么样？", "今年流年命宫在哪？"] };
}

/** 没有主星是不是不好 is about the palace that was told of last. */
function spokenOf({ told, question }: Talk): PalaceName {
  const [, last = ""] = [...told.matchAll(/([一-龥]{2}宫|命宫)里(?:是|没有主星)/g)].at(-1) ?? [];
  return (/[命盘]|紫微/.test(question) ? undefined : PALACES[last]) ?? "命宫";
}

/** Where somebody's ten years stand. To most people their name sounds like death. */
function inDecade({ talk, chart }: Known): Found {
  const { person, time, now } = talk;
  const year = time && "year" in time ? time.year : yearAt(now);
  const { decade } = ziweiYear(chart, year, person.config);
  const wantsMeaning = /意思|是什么|吓|怕/.test(talk.question);
  if (wantsMeaning || !decade || person.isOver || isChild(person, year)) return { lead: terms.others.大限 };
  const [from, to] = decade.decadalRange;
  const place = `${titleOf(decade.name)}（虚岁${from}到${to}岁）`;
  return {
    lead: `${year === yearAt(now) ? "现在" : `${year}年`}的大限在您本命的${place}。`,
    rest: [`这十年心思多半放在${topicOf(decade.name, person, year)}上。`, terms.others.大限],
    steps: [inDetail(decade)],
    facts: [`大限在${place}：${inDetail(decade)}`],
    questions: ["今年流年命宫在哪？"],
  };
}

/** What the stem of the birth's year transforms. */
function transformations({ chart, palace: asked }: Known, term: string): Found {
  const all = MUTAGENS.flatMap((mutagen) =>
    chart.palaces.flatMap((palace) =>
      allStars(palace).flatMap((star) => (star.mutagen === mutagen ? [{ mutagen, palace, name: star.name }] : [])),
    ),
  );
  const facts = all.map(({ name, mutagen, palace }) => `${name}化${mutagen}在${titleOf(palace.name)}`);
  const [year] = chart.jieqiFourPillars;
  const steps = [`${year}年生，四化由年干${year.charAt(0)}定。`];
  const found = all.find(({ mutagen }) => term === `化${mutagen}`);
  if (found) {
    const { mutagen, palace, name } = found;
    const title = titleOf(palace.name);
    const lead =
      asked && asked !== palace.name
        ? `化${mutagen}不在${titleOf(asked)}，在${title}。`
        : `您的化${mutagen}在${title}，跟着${name}。`;
    return { lead, rest: [`这方面的事，${phrases.mutagens[mutagen]}。`, natureOf(chart, palace)], steps, facts };
  }
  const worry = all.at(-1);
  return {
    lead: "四化是禄、权、科、忌，说的是哪几件事顺手，哪件事放不下。",
    rest: [`您的${facts.join("，")}。`, worry ? `${titleOf(worry.palace.name)}的事，${phrases.mutagens.忌}。` : ""],
    steps,
    facts,
  };
}

function body(chart: ZiweiChartVM): Found {
  const palace = getPalace(chart, "身宫");
  return {
    lead: `您的身宫在${titleOf(palace.name)}。`,
    rest: ["命宫看天生的样子，身宫看后来把力气用在哪里。", natureOf(chart, palace)],
    steps: [inDetail(palace)],
    facts: [`身宫在${titleOf(palace.name)}`],
  };
}

/** 稳重、会打理 */
const characterOf = (star: StarName): string =>
  TRAITS[star]?.join("、") ?? paragraphsOf("hans", "xingyao", star)?.[1] ?? "";

const palaceOf = ({ palaces }: ZiweiChartVM, star: StarName) =>
  palaces.find((palace) => allStars(palace).some(({ name }) => name === star)) as FunctionalPalace;

/** The palaces of stars that a question names, each once. */
const palacesOf = ({ chart, stars }: Known) => [...new Set(stars.map((star) => palaceOf(chart, star)))];

function basisOf(known: Known) {
  const steps = palacesOf(known).map(inDetail);
  return { steps, facts: [...steps, ...known.stars.map((star) => `${star}：${characterOf(star)}`)] };
}

function ownSoul(chart: ZiweiChartVM): string {
  const soul = getPalace(chart, "命宫");
  const stars = starsIn(soul);
  return `您的命宫里${stars.length > 0 ? `是${listed(stars)}` : "没有主星"}。${natureOf(chart, soul)}`;
}

/** What people are like whose first palace has these stars. */
function underStars(known: Known): Found {
  const { talk, chart, stars } = known;
  if (stars.length === 0) return palaceIn(talk, "命宫");
  const characters = stars.map((star) => `${star}坐命的人，${characterOf(star)}`);
  return { lead: `${characters.join("；")}。`, rest: [ownSoul(chart)], ...basisOf(known) };
}

/** 杀破狼 */
function formation(known: Known, name: string): Found {
  const { chart, stars } = known;
  return {
    lead: `${name}说的是${listed(stars)}。`,
    rest: [`${stars.map((star) => `${star}${characterOf(star)}`).join("；")}。`, ownSoul(chart)],
    ...basisOf(known),
  };
}

/** Where stars stand, or whether they are in the palace that is named. */
function whereStars(known: Known): Found {
  const { chart, palace, stars } = known;
  const palaces = palacesOf(known);
  const isThere = palaces.every(({ name }) => name === palace);
  const joint = isThere ? "就在" : palace ? "在" : "在您的";
  const places = palaces.map((each) => {
    const some = stars.filter((star) => palaceOf(chart, star) === each);
    return `${listed(some)}${joint}${titleOf(each.name)}`;
  });
  const [only, another] = palaces;
  return {
    lead: `${palace ? (isThere ? "有，" : "没有，") : ""}${places.join("，")}。`,
    rest:
      palace && !isThere
        ? [ownSoul(chart)]
        : [...palaces.map((each) => natureOf(chart, each)), only && !another ? purposeOf(only.name) : ""],
    ...basisOf(known),
  };
}

/** Where a year stands on the chart, or one of its palaces, and what it transforms. */
function inYear({ talk, chart, palace = "命宫" }: Known): Found {
  const { person, time, now } = talk;
  const year = time && "year" in time ? time.year : yearAt(now);
  if (person.isOver && year >= yearAt(now)) return beyondLife(talk);
  const { seat, mutagens } = ziweiYear(chart, year, person.config, palace);
  const stars = starsIn(seat);
  const [luck, worry] = [
    mutagens.find(({ mutagen }) => mutagen === "禄"),
    mutagens.find(({ mutagen }) => mutagen === "忌"),
  ];
  const topic = (name: PalaceName) => topicOf(name, person, year);
  const place = `是您本命的${titleOf(seat.name)}${stars.length > 0 ? `，里面是${listed(stars)}` : ""}`;
  return {
    lead: `${year}年的流年${titleOf(palace)}在${seat.earthlyBranch}，${place}。`,
    rest: [
      palace === "命宫" ? `这一年心思多半放在${topic(seat.name)}上。` : natureOf(chart, { ...seat, name: palace }),
      luck ? `${luck.star}化禄在${titleOf(luck.palace)}，${topic(luck.palace)}来得顺；` : "",
      worry ? `${worry.star}化忌在${titleOf(worry.palace)}，${topic(worry.palace)}上多给一点耐心。` : "",
    ],
    steps: [
      inDetail(seat),
      `${mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`).join("，")}。`,
    ],
    facts: [
      `${year}年流年${titleOf(palace)}：${inDetail(seat)}`,
      ...mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`),
    ],
  };
}
