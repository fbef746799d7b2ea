import type { Qimen1080ExplanationModel, Qimen1080Request } from "#contract/qimen.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import {
  HOME_DOORS,
  horsePalace,
  markedStemForPillar,
  palaceTitle,
  plateOf,
  type QiMenPalace,
  type QimenPlate,
  voidPalaces,
} from "#engines/qimen/index.ts";
import { type Passage, quotingText } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";
import { contentText, palacePassages, timePassages } from "./palacePassages.ts";

/** Where the book tells of good patterns; all others are bad. */
const GOOD = new Set(["奇门吉格", "三诈五假", "五假法", "天辅之时"]);

/** These hold for every palace at once. */
const WHOLE = new Set(["伏吟", "反吟"]);

const isPattern = ({ applies }: Passage) => applies.some((condition) => condition.pattern);

/** A text with what it speaks of. */
type Note = readonly [title: string, text: string];

/** One of the 1080 ju, as the rotating plate shows it with the centre lodged in 坤. */
export function explain1080(
  { dayStem, hourPillar, juShu }: Qimen1080Request,
  script: Script,
): Qimen1080ExplanationModel {
  const hour = SixtyCycle.fromName(hourPillar);
  const ju = { isYangDun: juShu.startsWith("阳"), juNumber: "一二三四五六七八九".indexOf(juShu.charAt(2)) + 1 };
  const rules = { ...SettingConfig.initial, qimenZhuanpanMiddlePalace: 1 as const };
  const plate = plateOf(ju, hour, { paipanMethod: 2, qijuType: 1 }, rules);
  // What hides a day of 甲 depends on the day itself, which is not known here.
  const time = { hour: markedStemForPillar(hour), ...(dayStem !== "甲" && { day: dayStem }) };

  const outer = plate.palaces.filter(({ number }) => number !== 5);
  const palaces = outer.map((palace) => {
    const content = contentOf(palace, plate);
    const passages = palacePassages(content, time);
    return { title: palaceTitle(palace), content, passages };
  });
  const patterns = (isGood: boolean) =>
    palaces.flatMap(({ title, passages }) =>
      passages
        .filter((passage) => isPattern(passage) && !WHOLE.has(passage.title))
        .filter(({ chapter }) => GOOD.has(chapter) === isGood)
        .map((passage): Note => [passage.title, `${title}：${quotation(passage)[1]}`]),
    );
  const whole = palaces[0]?.passages.filter((passage) => isPattern(passage) && WHOLE.has(passage.title)) ?? [];
  const ofChart = [...whole, ...timePassages(dayStem, hourPillar)].map(quotation);

  const sections = [
    { title: "局象", content: [...factsOf(plate, hour), ...written([...doorsOf(outer), ...ofChart])] },
    ...palaces.map(({ title, content, passages }) => ({
      title,
      content: [contentText(content), ...written(passages.filter((passage) => !isPattern(passage)).map(quotation))],
    })),
    { title: "吉格", content: written([...luckyDoorsOf(outer), ...patterns(true)], "此局未见。") },
    { title: "凶格", content: [...written(patterns(false), "此局未见。"), "古人之言，仅供参考"] },
  ];
  return {
    sections: sections.map(({ title, content }) => ({
      title: quotingText(script, title),
      content: quotingText(script, content.join("\n")),
    })),
  };
}

/** Lines with each title once, in a line of its own: 【太白入网】. */
function written(notes: readonly Note[], otherwise?: string): string[] {
  const byTitle = new Map<string, string[]>();
  for (const [title, text] of notes) byTitle.set(title, [...(byTitle.get(title) ?? []), text]);
  if (!byTitle.size && otherwise) return [otherwise];
  return [...byTitle].flatMap(([title, texts]) => [`【${title}】`, ...new Set(texts)]);
}

function factsOf(plate: QimenPlate, hour: SixtyCycle): string[] {
  const titles = (numbers: readonly number[]) =>
    plate.palaces
      .filter(({ number }) => numbers.includes(number))
      .map(palaceTitle)
      .join("、");
  const star = plate.palaces.find(({ god }) => god === "值符");
  const door = plate.palaces.find((palace) => palace.door === plate.zhiShi);
  return [
    `${plate.isYangDun ? "阳" : "阴"}遁${"一二三四五六七八九".charAt(plate.juNumber - 1)}局，${hour}时。此处用转盘，中五宫寄坤二宫。`,
    `值符${plate.zhiFu}落${star ? palaceTitle(star) : ""}，值使${plate.zhiShi}落${door ? palaceTitle(door) : ""}。`,
    `时柱旬空落${titles(voidPalaces(hour))}，马星落${titles([horsePalace(hour)])}。`,
  ];
}

/** All doors move together: one that is at home or opposite tells of all. */
function doorsOf(palaces: readonly QiMenPalace[]): Note[] {
  const stand = (homeOf: (palace: number) => number) =>
    palaces.every(({ number, door }) => door === HOME_DOORS[homeOf(number)]);
  if (stand((palace) => palace)) return [["八门伏吟", "八门都在本宫，没有移动。"]];
  if (stand((palace) => 10 - palace)) return [["八门反吟", "八门都在本宫的对宫。"]];
  return [];
}

/** 三奇 at one of the three good doors. */
const luckyDoorsOf = (palaces: readonly QiMenPalace[]): Note[] =>
  palaces.flatMap((palace) =>
    ["开门", "休门", "生门"].includes(palace.door)
      ? [palace.heavenStem, palace.heavenLodgedStem]
          .filter((stem) => stem && "乙丙丁".includes(stem))
          .map((stem): Note => ["三奇得门", `${palaceTitle(palace)}：${palace.door}遇${stem}奇。`])
      : [],
  );

const contentOf = (palace: QiMenPalace, { tianQinPalace }: QimenPlate) => ({
  ...palace,
  stars: [palace.star, ...(palace.number === tianQinPalace ? ["天禽"] : [])],
  heavenStems: [palace.heavenStem, palace.heavenLodgedStem].filter(Boolean),
  earthStems: [palace.earthStem, palace.earthLodgedStem].filter(Boolean),
});

const quotation = ({ title, content, book }: Passage): Note => [title, `${content.join("")}（《${book}》）`];
