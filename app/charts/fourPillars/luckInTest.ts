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

/** For tests and samples: the luck of a man born on 2001-05-20 at 10:30, as the server answers it. */
export function luckInTest(): readonly DaYunModel[] {
  const clock = readBirthTime("2001-05-20 10:30", false);
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  const chart = birthChart(birth, { ziShiWeiMing: 1, xinNianQiShi: 1 });
  const { pillars } = chart;
  const luck = luckOf(chart, 0);
  const partsOf = (pillar: SixtyCycle) => {
    const { tianGan, diZhi, xingYun } = pillarColumn(pillar, pillars[2].getHeavenStem());
    const shiShenList = tenGodSigns(pillar, pillars[2].getHeavenStem());
    return { tianGan, diZhi, xingYun, shiShenList, heChongList: meetingsOf(pillars, pillar) };
  };
  return luck.periods.map((period) => {
    const { tianGan, diZhi, ...parts } = partsOf(period.pillar);
    const years = luckYears(chart, luck, period);
    return {
      ...{ startYear: period.startYear, endYear: period.endYear, age: `${years[0]?.age}岁`, check: 0 },
      ...{ ...parts, ganZhiList: [tianGan, diZhi], isXiaoYun: period.isSmall ? 1 : 0 },
      liuNianList: years.map(({ year, age, pillar }) => ({ ...partsOf(pillar), year, age: `${age}岁`, check: 0 })),
    };
  });
}
