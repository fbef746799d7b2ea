import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import { minuteOf, readBirthTime } from "#engines/bazi/index.ts";
import { LUNAR_DAY_NAMES, TERM_NAMES } from "#engines/calendarNames.ts";
import { EarthBranch } from "#engines/kairal/index.ts";

/** The solar terms from 立春 on. */
export const TERMS: readonly string[] = [...TERM_NAMES.slice(3), ...TERM_NAMES.slice(0, 3)];

/** The sky of a birth, seen from above. Directions are degrees, counter-clockwise from the right. */
export interface Sky {
  /** The Earth's place on its way, in solar terms: at 6.5 half of 立夏 has passed. */
  readonly position: number;
  readonly earth: number;
  /** The Sun and the Moon as seen from the Earth. */
  readonly sun: number;
  readonly moon: number;
  readonly lunarDay: number;
  /** Where on the globe the birthplace lies; undefined without a known hour. */
  readonly birthplace: number | undefined;
  readonly jupiter: number;
}

/** From one 立春 to the next. */
const YEAR = 365.2422 * 1440;
/** Terms are printed in whole minutes, so one may begin up to half a minute late. */
const ROUNDING = 29 / 60;

/** Undefined when the answer does not hold what the sky is drawn by. */
export function skyOf({ diZhi = [], yinli = "", birthTianTiJieQi = [], hourUnknown }: ArchiveInfo): Sky | undefined {
  const [year = -1, , , hour = -1] = diZhi.map((branch) => EarthBranch.names.indexOf(branch));
  const lunarDay = LUNAR_DAY_NAMES.indexOf(yinli.slice(yinli.lastIndexOf("月") + 1).slice(0, 2)) + 1;
  const position = positionIn(birthTianTiJieQi);
  if (position === undefined || year < 0 || lunarDay < 1) return undefined;
  const earth = upright(15 * (position - 21));
  const sun = upright(earth + 180);
  return {
    ...{ position, earth, sun, lunarDay },
    moon: upright(sun + 12 * (lunarDay - 1)),
    birthplace: hour < 0 || hourUnknown ? undefined : upright(sun + 30 * (hour - 6)),
    jupiter: 30 * year + Math.floor((30 * Math.floor(position)) / 24),
  };
}

const upright = (angle: number) => ((angle % 360) + 360) % 360;

/** How far the Earth had come at the birth, which stands among the terms of its year: 立夏：2001-05-05 18:45:00. */
function positionIn(list: readonly string[]): number | undefined {
  const times = new Map(list.map((line) => line.split("：")).map(([name = "", time = ""]) => [name, minuteIn(time)]));
  const birth = times.get("出生公历");
  const spring = times.get("立春");
  if (birth === undefined || spring === undefined) return undefined;
  const starts = [...TERMS.map((name) => times.get(name) ?? Number.NaN), spring + YEAR];
  const present = starts.findLastIndex((start) => start <= birth + ROUNDING);
  const [start, end] = [starts[present] ?? Number.NaN, starts[present + 1] ?? Number.NaN];
  const passed = Math.max(0, birth - start) / (end - start);
  return passed < 1 ? present + passed : undefined;
}

function minuteIn(text: string): number | undefined {
  try {
    const time = readBirthTime(text, false);
    return minuteOf(time) + time.second / 60;
  } catch {
    return undefined;
  }
}
