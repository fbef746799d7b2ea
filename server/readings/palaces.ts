import { modulo } from "#engines/modulo.ts";
import { type FunctionalPalace, getPalace, type PalaceName, type ZiweiChartVM } from "#engines/zuvra/index.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { sentencesOf } from "../explain/sentencesOf.ts";
import { ziweiOf } from "../ziwei/ziweiOf.ts";
import phrases from "./data/phrases.json" with { type: "json" };
import { isRetired, type Person } from "./Person.ts";
import { asksWhether, type Found, filled, ledBy, listed, type Talk } from "./Talk.ts";

// What the palaces of a Ziwei chart say.

export const TRAITS: Readonly<Record<string, readonly string[]>> = phrases.stars;

export const allStars = ({ majorStars, minorStars }: FunctionalPalace) => [...majorStars, ...minorStars];

export const titleOf = (name: string) => (name.endsWith("宫") ? name : `${name}宫`);

export const starsIn = (palace: FunctionalPalace) =>
  palace.majorStars.map(({ name, mutagen }) => `${name}${mutagen ? `化${mutagen}` : ""}`);

export function inDetail(palace: FunctionalPalace): string {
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
export function natureOf(chart: ZiweiChartVM, palace: FunctionalPalace): string {
  const stars = palace.majorStars.length > 0 ? palace.majorStars : acrossFrom(chart, palace).majorStars;
  const traits = stars.flatMap(({ name }) => TRAITS[name] ?? []);
  const frame = (phrases.palaces as Readonly<Record<string, string>>)[palace.name] ?? "";
  return filled(frame, { "@": traits.slice(0, 4).join("、") });
}

const mutagenText = ({ majorStars }: FunctionalPalace) =>
  majorStars
    .flatMap(({ name, mutagen }) => (mutagen ? [`${name}化${mutagen}：${phrases.mutagens[mutagen]}。`] : []))
    .join("");

export const unknownHour = ({ isOver }: Person): Found => ({
  lead: "这份档案不知道时辰，紫微命盘排不出来。",
  rest: [
    "紫微斗数要靠时辰定命宫，差一个时辰就是另一张盘。",
    `${isOver ? "" : "问问家里人，或翻一翻出生证明；"}只看八字的话，年、月、日三柱已经能说不少。`,
  ],
  questions: ["我的八字是什么？"],
});

/** What a palace is there for. */
export const purposeOf = (name: PalaceName): string =>
  sentencesOf(paragraphsOf("hans", "ziweigongming", titleOf(name))?.[0] ?? "")[0] ?? "";

/** One of the twelve palaces. */
export function palaceIn({ person, question }: Talk, name: PalaceName): Found {
  if (person.record.hourUnknown) return unknownHour(person);
  const chart = ziweiOf(person.record, person.config);
  const palace = getPalace(chart, name);
  const stars = starsIn(palace);
  const across = acrossFrom(chart, palace);
  return ledBy(asksWhether(question) ? "宫位不分好坏，说的是您在这方面的样子。" : "", {
    lead:
      stars.length > 0
        ? `${titleOf(name)}里是${listed(stars)}。`
        : [`${titleOf(name)}里没有主星，`, `借对面${titleOf(across.name)}的${listed(starsIn(across))}来看：`],
    rest: [natureOf(chart, palace), mutagenText(palace), purposeOf(name)],
    steps: [inDetail(palace), inDetail(across)],
    facts: [inDetail(palace), `对宫：${inDetail(across)}`],
    questions: ["今年流年命宫在哪？"],
  });
}

/** What a palace is about, in a sentence: not everybody has children, or work. */
const TOPICS: Readonly<Record<PalaceName, string>> = {
  命宫: "自己的事",
  兄弟: "兄弟姐妹的事",
  夫妻: "感情",
  子女: "晚辈的事",
  财帛: "钱的事",
  疾厄: "作息和心情",
  迁移: "出门在外的事",
  交友: "朋友的事",
  官禄: "手头的事",
  田宅: "家里的事",
  福德: "兴趣和休息",
  父母: "长辈的事",
};

/** The old have outlived their parents. */
export const topicOf = (name: PalaceName, person: Person, year: number): string =>
  name === "父母" && isRetired(person, year) ? "家族的事" : TOPICS[name];
