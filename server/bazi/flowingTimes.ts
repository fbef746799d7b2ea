import type { LiuDhmItem, LiuYueItem, MdhmResponse } from "#contract/analysis.ts";
import type { FlowRequest } from "#contract/chartRequests.ts";
import {
  type FlowingPeriod,
  flowingDays,
  flowingHours,
  flowingMinutes,
  flowingMonths,
  luckOf,
  luckYears,
  meetingsOf,
  minuteAt,
  monthOfHandover,
  type PillarRules,
  pillarColumn,
  shenshaOf,
  tenGodSigns,
  timeOfMinute,
} from "#engines/bazi/index.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { Charted } from "./readChart.ts";

type HourRules = Pick<PillarRules, "ziShiWeiMing">;

/**
 * The months of a year of luck, the days of one of them, its hours and minutes, with one selected of each. What runs now
 * is told by a clock that is so many milliseconds `ahead` of Beijing's.
 */
export function flowingTimes(
  person: Charted,
  asked: FlowRequest,
  rules: HourRules,
  { now, ahead }: { now: number; ahead: number },
): MdhmResponse {
  const { chart, known, gender } = person;
  const luck = luckOf(chart, gender, now);
  const [period] = selected(luck.periods, asked.daYunIndex);
  const [{ year, luck: running }] = selected(luckYears(chart, luck, period), asked.yearIndex);
  const isExact = known.length === 4;
  const pillar = period.isSmall && !isExact ? undefined : running;
  const { months, days, hours, minutes } = levelsOf(year, asked, rules, minuteAt(now), minuteAt(now + ahead));

  // Some hours of the birth are months of waiting.
  const handover = (startYear: number) => (isExact ? monthOfHandover(luck, startYear, year) : undefined);
  const begins = period.isSmall ? undefined : handover(period.startYear);
  const ends = handover(period.endYear + 1);
  const shorter = (items: readonly Item[], labelOf: (start: number) => string) =>
    items.map((item): LiuDhmItem => {
      const { tianGan, diZhi, xingYun } = pillarColumn(item.pillar, chart.pillars[2].getHeavenStem());
      return { dateTime: labelOf(item.start), tianGan, diZhi, xingYun, ...marksOf(person, pillar, item) };
    });
  return {
    liuYueList: months.map(
      (item, i): LiuYueItem => ({
        jieQi: item.term,
        dateTime: dateLabel(item.start),
        ...pillarColumn(item.pillar, chart.pillars[2].getHeavenStem()),
        ...marksOf(person, pillar, item),
        ...(i === begins && { yunQi: "运起" }),
        ...(i === ends && { yunZhi: "运止" }),
      }),
    ),
    liuRiList: shorter(days, dateLabel),
    liuShiList: shorter(hours, clockLabel),
    liuFenList: shorter(minutes, clockLabel),
  };
}

type Item<Period = FlowingPeriod> = Period & { readonly isSelected: boolean };

/** The item at a place, or the last one when there are not so many. */
function selected<Each>(items: readonly Each[], index: number): [item: Each, place: number] {
  const place = Math.min(index, items.length - 1);
  return [items[place] as Each, place];
}

/** Each level lies in what is selected on the one above: by its place, or what runs now if that is in the year at all. */
function levelsOf(year: number, asked: FlowRequest, { ziShiWeiMing }: HourRules, beijing: number, local: number) {
  const months = flowingMonths(year);
  const isPresent = asked.check === "1";
  const isRunning = months.some(({ start, end }) => start <= beijing && beijing < end);
  const choose = <Period extends FlowingPeriod>(periods: readonly Period[], index: number, moment = local) => {
    const running = isRunning
      ? Math.max(
          0,
          periods.findLastIndex(({ start }) => start <= moment),
        )
      : 0;
    const [item, place] = selected(periods, isPresent ? running : index);
    return { item, place, items: periods.map((period, i): Item<Period> => ({ ...period, isSelected: i === place })) };
  };
  // The new day may begin in the evening, and a month with it.
  const today = local + (ziShiWeiMing === 1 ? 60 : 0);
  const month = choose(months, asked.monthIndex, today);
  const day = choose(flowingDays(year, month.place), asked.dayIndex, today);
  const hour = choose(flowingHours(day.item, { ziShiWeiMing }), asked.hourIndex);
  const minutes = choose(flowingMinutes(hour.item), asked.minuteIndex);
  return { months: month.items, days: day.items, hours: hour.items, minutes: minutes.items };
}

const marksOf = ({ known, gender }: Charted, luck: SixtyCycle | undefined, { pillar, isSelected }: Item) => ({
  shiShenList: tenGodSigns(pillar, known[2].getHeavenStem()),
  check: isSelected ? 1 : 0,
  heChongList: meetingsOf(known, pillar, luck),
  shenSha: shenshaOf(pillar, known, gender),
});

function dateLabel(start: number): string {
  const { month, day } = timeOfMinute(start);
  return `${month}/${day}`;
}

function clockLabel(start: number): string {
  const { hour, minute } = timeOfMinute(start);
  return `${twoDigits(hour)}:${twoDigits(minute)}`;
}
