import type { DaYunModel } from "#contract/analysis.ts";
import {
  birthChart,
  luckOf,
  luckYears,
  meetingsOf,
  pillarColumn,
  readBirthTime,
  tenGodSigns,
} from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";

const PRESENT = 2026;

/** For tests and samples: the luck of a man born on 2001-05-20 at 10:30, as the server answers it in 2026. */
export function luckInTest(): readonly DaYunModel[] {
  const clock = readBirthTime("2001-05-20 10:30", false);
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  const chart = birthChart(birth, { ziShiWeiMing: 1, xinNianQiShi: 1 });
  const { pillars } = chart;
  const luck = luckOf(chart, 0);
  const columnOf = (pillar: SixtyCycle, zhuName: string) => ({
    zhuName,
    ...pillarColumn(pillar, pillars[2].getHeavenStem()),
  });
  const partsOf = (pillar: SixtyCycle, zhuName: string) => {
    const zhu = columnOf(pillar, zhuName);
    const shiShenList = tenGodSigns(pillar, pillars[2].getHeavenStem());
    return { ...zhu, zhu, shiShenList, heChongList: meetingsOf(pillars, pillar) };
  };
  return luck.periods.map((period) => {
    const { pillar, isSmall, startYear, endYear } = period;
    const { zhu, tianGan, diZhi, ...parts } = partsOf(pillar, isSmall ? "小运" : "大运");
    const years = luckYears(chart, luck, period);
    const isPresent = (first: number, last = first) => (first <= PRESENT && PRESENT <= last ? 1 : 0);
    return {
      ...{ startYear, endYear, age: `${years[0]?.age}岁`, check: isPresent(startYear, endYear) },
      ...{ ...parts, ganZhiList: [tianGan, diZhi], isXiaoYun: isSmall ? 1 : 0, daYunZhu: zhu },
      liuNianList: years.map(({ year, age, pillar, smallLuck }) => ({
        ...{ ...partsOf(pillar, "流年"), year, age: `${age}岁`, check: isPresent(year) },
        ...{ xiaoYun: smallLuck.getName(), xiaoYunZhu: isSmall ? columnOf(smallLuck, "小运") : undefined },
      })),
    };
  });
}
