/*
 * Puts together the almanac page for one wall time. The date alone gives the pillar of the day,
 * from which directions, clashes and the twelve hours follow; the lunar day and the solar term
 * fill further cells. The hour decides which of the twelve is marked and, at 23, moves the first
 * of them to the next day. What getDayInfo finds is spread in beside this.
 */
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { type HeavenStem, SixtyCycle, SixtyCycleDay, SolarDay, Taboo, TwelveStar } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { type DiscoverDayInfo, type DiscoverDayYiJi, getDayInfo } from "./getDayInfo.ts";
import { buildDetailHolidayList, type DiscoverLegalHolidayItem } from "./holidays.ts";

/** Everything that the almanac's page of a day says about a moment. */
export interface DiscoverDetailSnapshot extends DiscoverDayInfo {
  /** 【蛇年】 */
  readonly zodiacYearLabel: string;
  /** Where the helpful gods stand. */
  readonly directionCells: readonly DiscoverAlmanacCell[];
  /** Four rows of three. */
  readonly almanacRows: readonly (readonly DiscoverAlmanacCell[])[];
  /** The twelve double hours, 子 first. */
  readonly hourFortunes: readonly DiscoverHourFortune[];
  /**
   * Index into hourFortunes: 22:59 gives 23 / 2 rounded down, 11, while 23:00 and 00:30 both give
   * 0.
   */
  readonly selectedHourIndex: number;
  readonly holidays: readonly DiscoverLegalHolidayItem[];
}

export interface DiscoverAlmanacCell {
  readonly label: string;
  readonly lines: readonly string[];
}

interface DiscoverHourFortune extends DiscoverDayYiJi {
  /** The pillar of the hour. */
  readonly name: string;
  readonly isLucky: boolean;
}

/** The phases of the Moon are known from this day on. */
export const FIRST_DESCRIBED_DAY = toDayNumber(1, 1, 5);

export function buildSnapshot(time: WallTime): DiscoverDetailSnapshot {
  // The page keeps to the civil date, also after 23:00.
  const solarDay = SolarDay.fromYmd(time.year, time.month, time.day);
  const day = SixtyCycleDay.fromSolarDay(solarDay);
  const lunarDay = solarDay.getLunarDay();
  const pillar = day.getSixtyCycle();
  // The clash cell rests on next(30): thirty steps leave the stem as it is and turn the branch by
  // six, to its opposite, so 甲辰 meets 甲戌.
  const branch = pillar.getEarthBranch();
  const pengZu = pillar.getPengZu();
  const pentad = solarDay.getPhenology();
  const godsOf = (luck: string) =>
    inPairs(
      day
        .getGods()
        .filter((god) => god.getLuck().getName() === luck)
        .map(String),
    );
  return {
    ...getDayInfo(time),
    zodiacYearLabel: `【${lunarDay.getLunarMonth().getLunarYear().getSixtyCycle().getEarthBranch().getZodiac()}年】`,
    directionCells: directionsOf(pillar.getHeavenStem()),
    almanacRows: [
      [
        cell("黄道吉日", `${day.getDuty()}日`),
        cell("冲煞", `${branch.getZodiac()}日冲(${pillar.next(30)})${branch.getOpposite().getZodiac()}`),
        cell("五行", `${pillar.getSound()}`),
      ],
      [
        cell("二十八宿", `${day.getTwentyEightStar()}`),
        cell("彭祖百忌", `${pengZu.pengZuHeavenStem}`, `${pengZu.pengZuEarthBranch}`),
        cell("值日神", `${day.getTwelveStar()}`),
      ],
      [cell("吉神", ...godsOf("吉")), cell("今日胎神", day.getFetusDay().getName()), cell("凶煞", ...godsOf("凶"))],
      [
        cell("月名", `${lunarDay.getLunarMonth().getSeason()}`),
        cell("物候", `${solarDay.getTerm()} ${pentad.getThreePhenology()} ${pentad}`),
        cell("月相", `${lunarDay.getPhaseDay().getPhase()}`),
      ],
    ],
    hourFortunes: Array.from({ length: 12 }, (_, hour) =>
      // From 23:00 on the first hour is that of the coming night.
      hourFortune(time.hour === 23 && hour === 0 ? pillar.next(1) : pillar, hour),
    ),
    selectedHourIndex: Math.floor((time.hour + 1) / 2) % 12,
    holidays: buildDetailHolidayList(solarDay.getDayNumber()),
  };
}

const cell = (label: string, ...lines: string[]): DiscoverAlmanacCell => ({ label, lines });

/**
 * The stem of the day decides alone, so 甲辰 and 甲子 share all five. A name of one character is
 * filled up: 南 becomes 正南, while 东北 stays.
 */
const directionsOf = (stem: HeavenStem) =>
  [
    ["喜神", stem.getJoyDirection()] as const,
    ["财神", stem.getWealthDirection()] as const,
    ["福神", stem.getMascotDirection()] as const,
    ["阳贵", stem.getYangDirection()] as const,
    ["阴贵", stem.getYinDirection()] as const,
  ].map(([label, direction]) => cell(label, direction.getName().padStart(2, "正")));

/**
 * Even places take the next name along and odd ones give nothing. An unpaired last name stands
 * alone, so a, b, c become "a b" and "c".
 */
const inPairs = (names: readonly string[]) =>
  names.flatMap((name, i) => (i % 2 ? [] : [[name, ...names.slice(i + 1, i + 2)].join(" ")]));

function hourFortune(day: SixtyCycle, hour: number): DiscoverHourFortune {
  // Twelve hours a day use up the sixty pillars in five days, so the stem is enough: 乙, 1, begins
  // with 12, 丙子. From 己 on the number passes 59 and the constructor has to take it round: 60 is 甲子
  // again.
  const pillar = new SixtyCycle(day.getHeavenStem().index * 12 + hour);
  const ji = Taboo.getHourAvoids(day, pillar).map(String);
  const star = TwelveStar.of(day.getEarthBranch(), pillar.getEarthBranch());
  return {
    name: pillar.getName(),
    // The hour that clashes with the day is bad also on the yellow path.
    isLucky: star.getEcliptic().getName() === "黄道" && !ji.includes("诸事不宜"),
    yi: Taboo.getHourRecommends(day, pillar).map(String),
    ji,
  };
}
