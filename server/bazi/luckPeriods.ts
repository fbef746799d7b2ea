import type { DaYunModel, LiuNianModel, YunShiItem, ZhuModel } from "#contract/analysis.ts";
import { CHONG, HE } from "#contract/heChong.ts";
import {
  type Luck,
  type LuckPeriod,
  type LuckYear,
  luckOf,
  luckYears,
  meetingsOf,
  pillarColumn,
  presentLuckYear,
  type RelationTag,
  shenshaOf,
  tenGodSigns,
  yearRelations,
} from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { Charted } from "./readChart.ts";

/** The luck of a life as the analysis tab reads it. Exactly one period and one of its years are those of `now`. */
export function luckPeriods(
  person: Charted,
  now: number,
  luck = luckOf(person.chart, person.gender, now),
): DaYunModel[] {
  const present = presentLuckYear(person.chart, luck, now).year;
  return luck.periods.map((period) => periodAnswer(person, luck, period, present));
}

function periodAnswer(person: Charted, luck: Luck, period: LuckPeriod, present: number): DaYunModel {
  const { chart, known } = person;
  const { pillar, isSmall, startYear, endYear } = period;
  const day = known[2].getHeavenStem();
  const years = luckYears(chart, luck, period);
  return {
    startYear,
    endYear,
    age: `${years[0]?.age}岁`,
    check: startYear <= present && present <= endYear ? 1 : 0,
    isXiaoYun: isSmall ? 1 : 0,
    xingYun: "",
    // Small luck runs on from the hour, so without one there is none.
    ...((!isSmall || known.length === 4) && {
      ganZhiList: [...pillar.getName()],
      shiShenList: tenGodSigns(pillar, day),
      ...marksOf(meetingsOf(known, pillar)),
      xingYun: day.getTerrain(pillar.getEarthBranch()).getName(),
      daYunZhu: columnOf(person, pillar, isSmall ? "小运" : "大运"),
    }),
    liuNianList: years.map((year) => yearAnswer(person, year, isSmall, year.year === present)),
  };
}

function yearAnswer(person: Charted, each: LuckYear, isSmall: boolean, isCurrent: boolean): LiuNianModel {
  const { known } = person;
  const { year, age, pillar, luck, smallLuck } = each;
  const hasSmallLuck = known.length === 4;
  const { meetings, tags } = yearRelations(known, pillar, isSmall && !hasSmallLuck ? undefined : luck);
  return {
    year,
    age: `${age}岁`,
    tianGan: pillar.getHeavenStem().getName(),
    diZhi: pillar.getEarthBranch().getName(),
    check: isCurrent ? 1 : 0,
    zhu: columnOf(person, pillar, "流年"),
    ...(hasSmallLuck && { xiaoYun: smallLuck.getName() }),
    ...(hasSmallLuck && isSmall && { xiaoYunZhu: columnOf(person, smallLuck, "小运") }),
    ...marksOf(meetings),
    shiShenList: tenGodSigns(pillar, known[2].getHeavenStem()),
    ganYunShiList: tags.stems.map(markOf),
    zhiYunShiList: tags.branches.map(markOf),
    zhuYunShiList: tags.pillars.map(markOf),
  };
}

/** Whom a later pillar meets as a whole, and whether as a friend or as an enemy. */
function marksOf(meetings: ReturnType<typeof meetingsOf>) {
  const has = (wanted: number) => meetings.some(({ type }) => type === wanted);
  return {
    ...(meetings.length > 0 && { heChongList: meetings }),
    ...(has(HE) && { isHe: 1 }),
    ...(has(CHONG) && { isChong: 1 }),
  };
}

/** A pillar beside those of the birth. */
export const columnOf = ({ known, gender }: Charted, pillar: SixtyCycle, zhuName: string): ZhuModel => ({
  zhuName,
  ...pillarColumn(pillar, known[2].getHeavenStem()),
  shenSha: shenshaOf(pillar, known, gender),
});

/** From seven characters on a tag takes the room of two. */
export const markOf = ({ name, indexList }: RelationTag): YunShiItem => ({
  name,
  bold: name.length < 7 ? 0 : 1,
  indexList,
});
