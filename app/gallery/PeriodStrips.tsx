import { useState } from "react";
import { luckInTest } from "#app/charts/fourPillars/luck/luckInTest.ts";
import { NoteBoard } from "#app/charts/fourPillars/luck/NoteBoard.tsx";
import type { Period } from "#app/charts/fourPillars/luck/Period.ts";
import { PeriodStrip } from "#app/charts/fourPillars/luck/PeriodStrip.tsx";
import {
  flowingDays,
  flowingMonths,
  meetingsOf,
  pillarColumn,
  pillarsNamed,
  tenGodSigns,
  XipanRelationUtil,
} from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";

const birth = pillarsNamed(["辛巳", "癸巳", "癸未", "丁巳"]);
const luck = SixtyCycle.fromName("庚寅");

function periodOf(label: string, pillar: SixtyCycle): Period {
  const day = birth[2].getHeavenStem();
  const { tianGan, diZhi, xingYun } = pillarColumn(pillar, day);
  const heChongList = meetingsOf(birth, pillar, luck);
  return { label, tianGan, diZhi, xingYun, shiShenList: tenGodSigns(pillar, day), heChongList };
}

const years = Array.from({ length: 10 }, (_, i) => ({
  ...periodOf(String(2026 + i), SixtyCycle.fromName("丙午").next(i)),
  notes: [SixtyCycle.fromName("辛卯").next(-i).getName(), `${26 + i}岁`],
}));
const months = flowingMonths(2026).map(({ term, pillar }, i) => ({
  ...periodOf(term, pillar),
  date: `${i + 2}/4`,
  luck: i < 2 ? undefined : i > 2 ? "" : "运起",
}));
const days = flowingDays(2026, 2).map(({ pillar }, i) => periodOf(`4/${i + 5}`, pillar));

const life = luckInTest();

function Board() {
  const [year, selectYear] = useState(2031);
  const [hasYears, showYears] = useState(true);
  return (
    <NoteBoard
      periods={life}
      year={year}
      onSelect={selectYear}
      hasYears={hasYears}
      onYearsChanged={showYears}
      taiSui="寅"
    />
  );
}

/** The strips below the pillars of a chart, with few and with many periods. */
export function PeriodStrips() {
  const [year, selectYear] = useState(0);
  const [month, selectMonth] = useState(11);
  const [day, selectDay] = useState(24);
  const pillarOf = ({ tianGan = "", diZhi = "" }: Partial<Period> = {}) => tianGan + diZhi;
  const pillars = [...birth.map((pillar) => pillar.getName()), luck.getName(), pillarOf(years[year])];
  const tips = XipanRelationUtil.calculate(new Map(pillars.entries()), 5);
  return (
    <>
      <Board />
      <PeriodStrip level="year" periods={years} selected={year} onSelect={selectYear} tips={tips} taiSui="寅" />
      <PeriodStrip level="month" periods={months} selected={month} onSelect={selectMonth} />
      <PeriodStrip level="day" periods={days} selected={day} onSelect={selectDay} isFlashing />
      <PeriodStrip level="year" periods={years.slice(0, 4)} selected={-1} onSelect={() => {}} />
    </>
  );
}
