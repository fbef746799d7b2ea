import { EarthBranch, SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { minuteOf } from "../birth/beijingMinutes.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { middleOfMonth, monthOf } from "../birth/solarMonths.ts";
import { SUN_PALACES } from "./sunPalaces.ts";

/** Which month places a palace: 1 the charted one, 2 the next after the middle of it, 3 the next as the Sun goes on. */
interface PalaceRules {
  readonly mingGong: number;
  readonly shenGong: number;
}

/** The pillars that stand beside those of the birth: 胎元, 胎息, 命宫, 身宫. */
export function palacesOf({ pillars, season }: Pick<BirthChart, "pillars" | "season">, rules: PalaceRules) {
  const [year, month, day, hour] = pillars;
  const hours = hour.getEarthBranch().index;
  /** The months of the year from 寅 on, as the stem of the year has them. */
  const monthOfYear = (index: number) => new SixtyCycle(12 * year.getHeavenStem().index + 2 + modulo(index, 12));
  const own = modulo(month.getEarthBranch().index - 2, 12);
  const by = (method: number) => own + (isNext(season, method) ? 1 : 0);
  return {
    taiYuan: month.next(51),
    /** What the day's stem and branch combine with. */
    taiXi: SixtyCycle.fromName(`${day.getHeavenStem().next(5)}${new EarthBranch(1 - day.getEarthBranch().index)}`),
    mingGong: monthOfYear(13 - by(rules.mingGong) - hours),
    shenGong: monthOfYear(by(rules.shenGong) + hours),
  };
}

function isNext(season: WallTime, method: number): boolean {
  if (method === 1) return false;
  const minute = minuteOf(season);
  const month = monthOf(minute);
  const days = method === 3 ? (SUN_PALACES[modulo(month, 12)]?.days ?? 0) : 0;
  return minute >= middleOfMonth(month) + days * 1440;
}
