import type { Qimen1080ExplanationModel, Qimen1080Request } from "#contract/qimen.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import {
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
  const patterns = palaces.flatMap(({ title, passages }) =>
    passages
      .filter((passage) => isPattern(passage) && !WHOLE.has(passage.title))
      .map((passage) => ({ title, passage })),
  );
  const listed = (isGood: boolean) =>
    patterns
      .filter(({ passage }) => GOOD.has(passage.chapter) === isGood)
      .map(({ title, passage }) => `${title} ${quotation(passage)}`)
      .join("\n") || "此局未见。";

  const whole = palaces[0]?.passages.filter(({ title }) => WHOLE.has(title)) ?? [];
  const sections = [
    {
      title: "局象",
      content: [...factsOf(plate, hour), ...[...whole, ...timePassages(dayStem, hourPillar)].map(quotation)].join("\n"),
    },
    ...palaces.map(({ title, content, passages }) => ({
      title,
      content: [contentText(content), ...passages.filter((passage) => !isPattern(passage)).map(quotation)].join("\n"),
    })),
    { title: "吉格", content: listed(true) },
    { title: "凶格", content: `${listed(false)}\n古人之言，仅供参考` },
  ];
  return {
    sections: sections.map(({ title, content }) => ({
      title: quotingText(script, title),
      content: quotingText(script, content),
    })),
  };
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

const contentOf = (palace: QiMenPalace, { tianQinPalace }: QimenPlate) => ({
  ...palace,
  stars: [palace.star, ...(palace.number === tianQinPalace ? ["天禽"] : [])],
  heavenStems: [palace.heavenStem, palace.heavenLodgedStem].filter(Boolean),
  earthStems: [palace.earthStem, palace.earthLodgedStem].filter(Boolean),
});

const quotation = ({ title, content, book }: Passage) => `${title}：${content.join("")}（《${book}》）`;
