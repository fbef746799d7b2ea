import type { Lunar, Solar } from "#engines/lunar_calendar/index.ts";
import type { Config, DivideType } from "./Config.ts";
import type { EarthlyBranchName, FiveElementsFormat, GenderName, HeavenlyStemName } from "./names.ts";
import { isYang, monthPillar, type Pillar, yearPillar } from "./pillar.ts";
import { type AstroType, getFiveElementClass, getSoulAndBody } from "./soulAndBody.ts";

/** A birth, as far as its chart goes. */
export interface Option {
  readonly solarDate: Solar;
  /** The double hour: 0 is the early 子, 12 the late one. */
  readonly timeIndex: number;
  readonly gender: GenderName;
  /** The month, from 1 on, when it is not to be that of the lunar date. */
  readonly fixedMonth?: number | undefined;
}

/** What everything on a chart is placed by. */
export interface AstrolabeParams {
  readonly gender: GenderName;
  /** The day that is charted. */
  readonly lunarDate: Lunar;
  readonly year: Pillar;
  /** The year that the lesser stars and the gods of the year go by. */
  readonly lesserYear: Pillar;
  /** From 1 on. From its 16th day on a leap month counts as the next. */
  readonly month: number;
  /** The double hour, 0 for 子. */
  readonly timeIndex: number;
  /** The palace 命宫, and the one that lies from it as 身宫 does in 天盘. */
  readonly soulIndex: number;
  readonly bodyIndex: number;
  readonly fiveElementClass: FiveElementsFormat;
  /** Whether time runs with the branches: for 阳男 and 阴女. */
  readonly isForward: boolean;
}

export function astrolabeParams(option: Option, config: Config, astroType: AstroType): AstrolabeParams {
  const { solarDate, gender } = option;
  const isNextDay = option.timeIndex === 12 && config.dayDivide === "forward";
  const lunarDate = (isNextDay ? solarDate.nextDay(1) : solarDate).getLunar();
  const timeIndex = option.timeIndex % 12;
  const month = option.fixedMonth ?? monthOf(lunarDate);
  const year = yearOf(lunarDate, config.yearDivide);
  const { soulIndex, bodyIndex } = getSoulAndBody(month, timeIndex, astroType);
  return {
    gender,
    lunarDate,
    year,
    lesserYear: yearOf(lunarDate, config.horoscopeDivide),
    month,
    timeIndex,
    soulIndex,
    bodyIndex,
    fiveElementClass: getFiveElementClass(monthPillar(year, soulIndex + 1)),
    isForward: isYang(year) === (gender === "男"),
  };
}

const monthOf = ({ month, day }: Lunar) => (month < 0 && day > 15 ? (-month % 12) + 1 : Math.abs(month));

const yearOf = (lunar: Lunar, divide: DivideType): Pillar =>
  divide === "normal"
    ? yearPillar(lunar.year)
    : {
        heavenlyStem: lunar.getYearGanByLiChun() as HeavenlyStemName,
        earthlyBranch: lunar.getYearZhiByLiChun() as EarthlyBranchName,
      };
