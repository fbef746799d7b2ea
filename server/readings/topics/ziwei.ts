import { modulo } from "#engines/modulo.ts";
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
import { yearAt } from "../moments.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

const TRAITS: Readonly<Record<string, readonly string[]>> = phrases.stars;

export const titleOf = (name: string) => (name.endsWith("宫") ? name : `${name}宫`);

const starsIn = (palace: FunctionalPalace) =>
  palace.majorStars.map(({ name, mutagen }) => `${name}${mutagen ? `化${mutagen}` : ""}`);

function inDetail(palace: FunctionalPalace): string {
  const stars = allStars(palace).map(
    ({ name, brightness, mutagen }) =>
      `${name}${brightness ? `（${brightness}）` : ""}${mutagen ? `化${mutagen}` : ""}`,
  );
  const { heavenlyStem, earthlyBranch, name } = palace;
  return `${titleOf(name)}在${heavenlyStem}${earthlyBranch}：${stars.join("、") || "没有主星"}。`;
}

const acrossFrom = (chart: ZiweiChartVM, { index }: FunctionalPalace) =>
  chart.palaces[modulo(index + 6, 12)] as FunctionalPalace;

/** What a palace says by its stars, or by those across from it where it has none. */
function readingOf(chart: ZiweiChartVM, palace: FunctionalPalace): string {
  const stars = palace.majorStars.length > 0 ? palace.majorStars : acrossFrom(chart, palace).majorStars;
  const traits = stars.flatMap(({ name }) => TRAITS[name] ?? []);
  const frame = (phrases.palaces as Readonly<Record<string, string>>)[palace.name] ?? "";
  return frame.replace("@", traits.slice(0, 4).join("、"));
}

const mutagenText = ({ majorStars }: FunctionalPalace) =>
  majorStars
    .flatMap(({ name, mutagen }) => (mutagen ? [`${name}化${mutagen}：${phrases.mutagens[mutagen]}。`] : []))
    .join("");

const unknownHour: Found = {
  answer: `${bold("这份档案不知道时辰，紫微命盘排不出来。")} 紫微斗数要靠时辰定命宫，差一个时辰就是另一张盘。问问家里长辈，或翻一翻出生证明；只看八字的话，年、月、日三柱已经能说不少。`,
  questions: ["我的八字是什么？"],
};

/** What a palace is there for. */
const about = (name: PalaceName): string =>
  /^[^。]+。/.exec(paragraphsOf("hans", "ziweigongming", titleOf(name))?.[0] ?? "")?.[0] ?? "";

/** One of the twelve palaces. */
export function palaceIn({ person }: Talk, name: PalaceName): Found {
  if (person.record.hourUnknown) return unknownHour;
  const chart = ziweiOf(person.record, person.config);
  const palace = getPalace(chart, name);
  const stars = starsIn(palace);
  const across = acrossFrom(chart, palace);
  const lead =
    stars.length > 0
      ? `${titleOf(name)}里是${listed(stars)}。`
      : `${titleOf(name)}里没有主星，借对面${titleOf(across.name)}的${listed(starsIn(across))}来看。`;
  return {
    answer: [bold(lead), " ", readingOf(chart, palace), mutagenText(palace), about(name)].join(""),
    steps: [inDetail(palace), inDetail(across)],
    facts: [inDetail(palace), `对宫：${inDetail(across)}`],
    questions: ["今年流年命宫在哪？"],
  };
}

const allStars = ({ majorStars, minorStars }: FunctionalPalace) => [...majorStars, ...minorStars];

export function ziwei(talk: Talk): Found {
  const { person, question, time, now } = talk;
  if (person.record.hourUnknown) return unknownHour;
  if (time) return inYear(talk, "year" in time ? time.year : yearAt(now));
  const chart = ziweiOf(person.record, person.config);
  const named = PALACE_NAMES.find((name) => question.includes(titleOf(name)));
  if (/四化|化[禄权科忌]/.test(question)) return transformations(chart, question, named);
  if (question.includes("身宫")) return body(chart);
  // The art itself bears the name of a star.
  const stars = question.replace(/紫微(斗数|命)/, "");
  const star = [...MAJOR_STARS, ...MINOR_STARS].find((name) => stars.includes(name));
  const palace = chart.palaces.find((each) => allStars(each).some(({ name }) => name === star));
  if (star && palace) return aboutStar(chart, star, palace, question, named);
  return { ...palaceIn(talk, named ?? "命宫"), questions: ["我的夫妻宫怎么样？", "今年流年命宫在哪？"] };
}

/** What the stem of the birth's year transforms. */
function transformations(chart: ZiweiChartVM, question: string, named: PalaceName | undefined): Found {
  const all = MUTAGENS.flatMap((mutagen) =>
    chart.palaces.flatMap((palace) =>
      allStars(palace).flatMap((star) => (star.mutagen === mutagen ? [{ mutagen, palace, name: star.name }] : [])),
    ),
  );
  const facts = all.map(({ name, mutagen, palace }) => `${name}化${mutagen}在${titleOf(palace.name)}`);
  const [year] = chart.jieqiFourPillars;
  const steps = [`${year}年生，四化由年干${year.charAt(0)}定。`];
  const found = all.find(({ mutagen }) => question.includes(`化${mutagen}`));
  if (found) {
    const { mutagen, palace, name } = found;
    const title = titleOf(palace.name);
    const lead =
      named && named !== palace.name
        ? `化${mutagen}不在${titleOf(named)}，在${title}。`
        : `您的化${mutagen}在${title}，跟着${name}。`;
    const answer = `${bold(lead)} 这方面的事，${phrases.mutagens[mutagen]}。${readingOf(chart, palace)}`;
    return { answer, steps, facts };
  }
  const worry = all.at(-1);
  return {
    answer: [
      bold("四化是禄、权、科、忌，说的是哪几件事顺手，哪件事放不下。"),
      ` 您的${facts.join("，")}。`,
      worry ? `${titleOf(worry.palace.name)}的事，${phrases.mutagens.忌}。` : "",
    ].join(""),
    steps,
    facts,
  };
}

function body(chart: ZiweiChartVM): Found {
  const palace = getPalace(chart, "身宫");
  return {
    answer: `${bold(`您的身宫在${titleOf(palace.name)}。`)} 命宫看天生的样子，身宫看后来把力气用在哪里。${readingOf(chart, palace)}`,
    steps: [inDetail(palace)],
    facts: [`身宫在${titleOf(palace.name)}`],
  };
}

/** Where a star stands, whether it is in a palace, or what people under it are like. */
function aboutStar(
  chart: ZiweiChartVM,
  star: StarName,
  palace: FunctionalPalace,
  question: string,
  named: PalaceName | undefined,
): Found {
  const [, lore = ""] = paragraphsOf("hans", "xingyao", star) ?? [];
  const soul = getPalace(chart, "命宫");
  const ownSoul = `您的命宫里${soul.majorStars.length > 0 ? `是${listed(starsIn(soul))}` : "没有主星"}。${readingOf(chart, soul)}`;
  const found = (lead: string, rest: string): Found => ({
    answer: `${bold(lead)} ${rest}`,
    steps: [inDetail(palace)],
    facts: [inDetail(palace), `${star}：${lore}`],
  });
  if (/坐命|的人/.test(question)) return found(`${star}坐命的人，${TRAITS[star]?.join("、") ?? lore}。`, ownSoul);
  const place = titleOf(palace.name);
  if (named && named !== palace.name) return found(`没有，${star}在${place}。`, ownSoul);
  return found(
    named ? `有，${star}就在${place}。` : `${star}在您的${place}。`,
    readingOf(chart, palace) + about(palace.name),
  );
}

/** Where a year stands on the chart, and what it transforms. */
function inYear({ person }: Talk, year: number): Found {
  const chart = ziweiOf(person.record, person.config);
  const { seat, mutagens } = ziweiYear(chart, year, person.config);
  const stars = starsIn(seat);
  const [luck, worry] = [
    mutagens.find(({ mutagen }) => mutagen === "禄"),
    mutagens.find(({ mutagen }) => mutagen === "忌"),
  ];
  return {
    answer: [
      bold(
        `${year}年的流年命宫在${seat.earthlyBranch}，是您本命的${titleOf(seat.name)}${stars.length > 0 ? `，里面是${listed(stars)}` : ""}。`,
      ),
      ` 这一年心思多半放在${TOPIC_OF[seat.name]}上。`,
      luck ? `${luck.star}化禄在${titleOf(luck.palace)}，${TOPIC_OF[luck.palace]}来得顺；` : "",
      worry ? `${worry.star}化忌在${titleOf(worry.palace)}，${TOPIC_OF[worry.palace]}上多给一点耐心。` : "",
    ].join(""),
    steps: [
      inDetail(seat),
      `${mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`).join("，")}。`,
    ],
    facts: [
      `${year}年流年命宫：${inDetail(seat)}`,
      ...mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`),
    ],
  };
}

/** What a palace is about, in a sentence. */
export const TOPIC_OF: Readonly<Record<PalaceName, string>> = {
  命宫: "自己的事",
  兄弟: "兄弟姐妹的事",
  夫妻: "感情",
  子女: "孩子的事",
  财帛: "钱的事",
  疾厄: "作息和心情",
  迁移: "出门在外的事",
  交友: "朋友的事",
  官禄: "工作",
  田宅: "家里的事",
  福德: "兴趣和休息",
  父母: "长辈的事",
};
