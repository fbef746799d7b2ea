import { EarthBranch, HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";

export const STEMS = HeavenStem.names.join("");
export const BRANCHES = EarthBranch.names.join("");

/** What heads the pillars of a birth. */
export const PILLAR_TITLES = ["年柱", "月柱", "日柱", "时柱"];

/** The place of a pillar in the cycle of sixty, 甲子 being 0, or −1 for any other text. */
export const cycleIndex = (pillar: string) => SixtyCycle.names.indexOf(pillar);

/** The name of the pillar at a place of the cycle, however far round. */
export const pillarAt = (index: number) => SixtyCycle.names[modulo(index, 60)] as string;

const twelveFrom = (first: number) => Array.from({ length: 12 }, (_, i) => pillarAt(first + i));

/** The twelve month pillars of a year by its stem, from the 寅 month on. */
export const MONTH_PILLARS: ReadonlyMap<string, readonly string[]> = new Map(
  Array.from(STEMS, (stem, i) => [stem, twelveFrom(i * 12 + 2)]),
);

/** The twelve hour pillars of a day by its stem, from the 子 hour on. */
export const HOUR_PILLARS: ReadonlyMap<string, readonly string[]> = new Map(
  Array.from(STEMS, (stem, i) => [stem, twelveFrom(i * 12)]),
);

/** Whether a year can have this month. */
export const isMonthOf = (year: string, month: string) =>
  cycleIndex(year) >= 0 && MONTH_PILLARS.get(year.charAt(0))?.includes(month) === true;

/** Whether a day can have this hour. */
export const isHourOf = (day: string, hour: string) =>
  cycleIndex(day) >= 0 && HOUR_PILLARS.get(day.charAt(0))?.includes(hour) === true;
