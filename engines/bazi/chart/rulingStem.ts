import { HeavenStem } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { minuteOf } from "../birth/beijingMinutes.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { monthOf, startOfMonth } from "../birth/solarMonths.ts";
import { BRANCHES } from "./pillarNames.ts";

/** The stems that rule each month in turn, and for how many days, from 寅 on. */
const tableOf = (name: string, months: string) => ({
  name,
  months: months.split("，").map((month, i) => ({
    branch: BRANCHES.charAt((i + 2) % 12),
    stems: month.split(" ").map((text) => ({ stem: text.charAt(0), days: Number(text.slice(1)) })),
  })),
});

/** 人元司令分野 by six books. The first has the number 1 in the settings. */
export const RULING_STEMS = [
  tableOf(
    "子平真诠",
    "戊7 丙7 甲16，甲10 乙20，乙9 癸3 戊18，戊7 庚7 丙16，丙10 己7 丁13，丁9 乙3 己18，" +
      "戊7 壬7 庚16，庚10 辛20，辛9 丁3 戊18，戊7 甲7 壬16，壬10 癸20，癸9 辛3 己18",
  ),
  tableOf(
    "三命通会",
    "己7 丙5 甲18，甲9 癸3 乙18，乙9 癸3 戊18，戊7 庚5 丙18，丙9 乙3 丁18，丁7 乙5 己18，" +
      "己7 戊3 壬3 庚17，庚7 丁3 辛20，辛7 丁5 戊18，戊7 甲5 壬18，壬9 辛3 癸18，癸7 辛5 己18",
  ),
  tableOf(
    "渊海子平",
    "戊7 丙7 甲16，甲10 乙20，乙9 癸3 戊18，戊5 庚9 丙16，丙10 己10 丁10，丁9 乙3 己18，" +
      "己7 戊3 壬3 庚17，庚10 辛20，辛9 丁3 戊18，戊7 甲5 壬18，壬10 癸20，癸9 辛3 己18",
  ),
  tableOf(
    "神峰通考",
    "戊7 丙7 甲16，甲10 乙20，乙9 癸3 戊18，戊7 庚7 丙16，丙10 己7 丁13，丁9 乙3 己18，" +
      "戊7 壬7 庚16，庚10 辛20，辛9 丁3 戊18，戊7 甲7 壬16，壬10 癸22，癸9 辛3 己18",
  ),
  tableOf(
    "星平会海",
    "戊7 丙7 甲16，甲10 乙20，乙9 癸3 戊18，戊5 庚9 丙16，丙10 己9 丁11，丁9 乙2 己18，" +
      "己7 戊3 壬3 庚17，庚10 辛20，辛9 丁3 戊18，戊7 甲5 壬18，壬10 癸20，癸9 辛3 己18",
  ),
  tableOf(
    "万育吾法诀",
    "己5 丙5 甲20，甲7 乙23，乙7 壬5 戊18，戊7 庚5 丙18，丙7 丁23，丁7 甲5 己18，" +
      "己5 壬5 庚20，庚7 辛23，辛7 丙5 戊18，戊5 甲5 壬20，壬7 癸23，癸7 庚5 己18",
  ),
];

/** The stem that rules the days of a birth. The last one rules until the next month, however long that takes. */
export function rulingStem({ season }: Pick<BirthChart, "season">, source: number): HeavenStem {
  const minute = minuteOf(season);
  const month = monthOf(minute);
  const stems = RULING_STEMS[source - 1]?.months[modulo(month, 12)]?.stems ?? [];
  let left = Math.floor((minute - startOfMonth(month)) / 1440);
  const ruling = stems.find(({ days }) => {
    left -= days;
    return left < 0;
  });
  return HeavenStem.fromName((ruling ?? stems.at(-1))?.stem ?? "");
}
