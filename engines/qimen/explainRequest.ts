/*
 * Turns one palace of a finished chart into the payload of a question about it. The short form
 * holds lists of names with blanks dropped; the long form spreads these same lists and adds the
 * pillars, the ju and the palace's own fields, so a change to the short form reaches both.
 */
import { PALACE_BRANCHES } from "./palaces.ts";
import type { QiMenPalace, QiMenResult } from "./QiMenResult.ts";

/** What is asked about a palace: it alone, as older servers take it, and with the chart around it. */
export function explainRequest(palace: QiMenPalace, chart: QiMenResult, selectedPillarIndex: number) {
  const { number, name, star, door, god, earthGod, hiddenStem } = palace;
  const { pillars, xunShou, zhiFu, zhiShi, juShu, juNumber, isYangDun, paipanMethod } = chart;
  // On the rotating plate 天禽 shares a palace and `star` names only its host, so it is added here.
  const withTianQin = paipanMethod === 2 && number === chart.tianQinPalace;
  const heavenStem = present(palace.heavenStem, palace.heavenLodgedStem);
  const earthStem = present(palace.earthStem, palace.earthLodgedStem);
  // The order year, month, day, hour matters: `xunShou[3]` below is likewise that of the hour.
  const [yearGanZhi, monthGanZhi, dayGanZhi, hourGanZhi] = pillars.map((pillar) => pillar.getName());
  const alone = {
    star: [...present(star), ...(withTianQin ? ["天禽"] : [])].map((each) => `${each}星`),
    palace: [palaceTitle(palace)],
    god: present(god),
    gate: present(door),
    heavenStem,
    earthStem,
    palaceBranch: [...(PALACE_BRANCHES[number] ?? "")],
  };
  return {
    alone,
    inChart: {
      ...alone,
      contextVersion: 2,
      selectedPillarIndex,
      selectedKongWangPalaces: chart.kongWangPalacesByPillar[selectedPillarIndex],
      globalContext: {
        ...{ yearGanZhi, monthGanZhi, dayGanZhi, hourGanZhi },
        ...{ xunShou: xunShou[3], xunShouByPillar: xunShou },
        ...{ zhiFu, zhiShi, juShu, juNumber, isYangDun, paipanMethod },
      },
      palaceContext: {
        ...{ number, name, star, door, god, earthGod, hiddenStem },
        ...{ heavenStems: heavenStem, earthStems: earthStem },
      },
    },
  };
}

/** 坎一宫 */
export const palaceTitle = ({ name, number }: QiMenPalace) => `${name}${"一二三四五六七八九".charAt(number - 1)}宫`;

/**
 * Drops blanks, so a palace without a lodged stem gives one stem, not a stem and "".
 */
const present = (...texts: string[]) => texts.filter(Boolean);
