import {
  type Birth,
  type BirthChart,
  birthChart,
  clockText,
  type FourPillars,
  luckOf,
  lunarDayName,
  lunarMonthName,
} from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { bySolar } from "./bySolar.ts";
import type { Config } from "./Config.ts";
import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import { EARTHLY_BRANCHES, type EarthlyBranchName } from "./names.ts";
import { fixEarthlyBranchIndex } from "./palaceIndex.ts";
import { isYang } from "./pillar.ts";
import type { AstroType } from "./soulAndBody.ts";

/** A person and the moment of the birth. */
export interface ZiweiBirth extends Birth {
  readonly name: string;
  /** 1 is female. */
  readonly gender: number;
  /** Where they were given in place of a time. */
  readonly pillars?: FourPillars | undefined;
}

/** Ten years of luck by the four pillars. */
export interface ZiweiBaziDecadalItemVM {
  readonly ganZhi: string;
  readonly startYear: number;
  readonly startAge: number;
}

/** A chart, and what its centre says of the birth. */
export interface ZiweiChartVM extends FunctionalAstrolabe {
  readonly name: string;
  /** 阴男 */
  readonly yinYangGenderText: string;
  /** What the clocks showed. */
  readonly birthDateTime: WallTime;
  /** The same as 2001-06-12 16:00. */
  readonly clockTimeText: string;
  /** The time that is charted: without summer time, and by the sun where that counts. */
  readonly birthTimeText: string;
  /** Whether the sun over the place decides that time. */
  readonly isBySun: boolean;
  /** 辛巳年闰四月廿一 申时 */
  readonly lunarTimeText: string;
  /** 节气四柱, from the year to the hour. */
  readonly jieqiFourPillars: readonly [year: string, month: string, day: string, hour: string];
  readonly baziDecadalItems: readonly ZiweiBaziDecadalItemVM[];
}

/** Charts a birth, or the same one some hours later. */
export function buildFromArchive(
  birth: ZiweiBirth,
  config: Config,
  { astroType = "heaven", offsetHour = 0 }: { astroType?: AstroType; offsetHour?: number } = {},
): ZiweiChartVM {
  const ziShiWeiMing = config.dayDivide === "forward" ? 1 : 0;
  const baziChart = birthChart(birth, { ziShiWeiMing, xinNianQiShi: 1 }, offsetHour);
  const { clock, moment, isBySun, pillars } = baziChart;
  const monthBranch = pillars[1].getEarthBranch().getName() as EarthlyBranchName;
  const option = {
    solarDate: Solar.fromYmd(moment.year, moment.month, moment.day),
    timeIndex: Math.floor((moment.hour + 1) / 2),
    gender: birth.gender === 1 ? "女" : "男",
    fixedMonth: config.monthBasis === 1 ? fixEarthlyBranchIndex(monthBranch) + 1 : undefined,
  } as const;
  const chart = bySolar(option, config, astroType);
  const { month, day } = chart.lunarDate;
  const lunarDay = `${chart.lunarDate.getYearInGanZhi()}年${lunarMonthName(month)}${lunarDayName(day)}`;
  return {
    ...chart,
    name: birth.name.trim(),
    yinYangGenderText: `${isYang(chart.year) ? "阳" : "阴"}${option.gender}`,
    birthDateTime: clock,
    clockTimeText: clockText(clock),
    birthTimeText: clockText(moment),
    isBySun,
    lunarTimeText: `${lunarDay} ${EARTHLY_BRANCHES[chart.timeIndex]}时`,
    jieqiFourPillars: [pillars[0].getName(), pillars[1].getName(), pillars[2].getName(), pillars[3].getName()],
    baziDecadalItems: baziDecadalItems(baziChart, birth.gender, chart.lunarDate.year),
  };
}

/** The first eight periods of the four pillars. Here ages count from the lunar year of the birth, as all others do. */
const baziDecadalItems = (birth: BirthChart, gender: number, firstYear: number): readonly ZiweiBaziDecadalItemVM[] =>
  luckOf(birth, gender)
    .periods.filter(({ isSmall }) => !isSmall)
    .slice(0, 8)
    .map(({ pillar, startYear }) => ({
      ganZhi: pillar.getName(),
      startYear,
      startAge: startYear - firstYear + 1,
    }));
