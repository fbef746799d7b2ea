/*
 * Shows the bounds of a year as marks on a line and in two paragraphs. The sun's year runs from
 * one 立春 to the next, the moon's from the first day of its first month to the last day of its
 * last. The line needs just month and day, while counting the 立春 of a lunar year compares whole
 * day numbers.
 */
import { pillarOfYear, termMinute, timeOfMinute } from "#engines/bazi/index.ts";
import { fromDayNumber, toDayNumber, twoDigits } from "#engines/civilCalendar/index.ts";
import { DIGIT_TEXTS, type LunarMonth, LunarYear } from "#engines/lunar_calendar/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import { Section } from "../parts/Section.tsx";
import { type Mark, YearLine } from "../parts/YearLine.tsx";

/** When a year begins and ends, by the sun and by the moon. */
export function TheYear({ year }: { year: number }) {
  const pillar = pillarOfYear(year);
  const sound = pillar.getSound().getName();
  const [, nature = ""] = sentencesOf(paragraphsOf("hans", "naYin", sound)?.[0] ?? "");
  const [spring, nextSpring] = [springOf(year), springOf(year + 1)];
  const months = LunarYear.fromYear(year).getMonthsInYear();
  const newYear = dateOf(months[0]?.firstJulianDay ?? 0);
  const lastMonth = months.at(-1) as LunarMonth;
  // The first day counts too: a month of 30 days from day 100 ends on day 129.
  const lastDay = lastMonth.firstJulianDay + lastMonth.dayCount - 1;
  // Leap months have negative numbers, so -6 is told with the text for 6.
  const leap = months.find(({ month }) => month < 0);

  // Marks hold no year, so those in the next calendar year carry `later: 1`; without it a 除夕 in
  // January would sort before 春节.
  const marks: Mark[] = [
    { name: "立春", ...spring, isMarked: true },
    { name: "春节", ...newYear },
    ...(leap ? [{ name: `闰${DIGIT_TEXTS[-leap.month]}月`, ...dateOf(leap.firstJulianDay) }] : []),
    { name: "除夕", ...dateOf(lastDay), later: 1 as const },
    { name: "立春", ...nextSpring, later: 1 as const, isMarked: true },
  ];
  return (
    <Section about="这一年" title={`${pillar}年，${sound}`}>
      <YearLine year={year} marks={marks.toSorted(inOrder)} />
      <p>
        干支年从{year}年{inWords(spring)}立春算起，到{year + 1}年{inWords(nextSpring)}为止。{nature}
      </p>
      <p>
        春节在{newYear.month}月{newYear.day}日，{leap ? `这一年闰${DIGIT_TEXTS[-leap.month]}月，` : ""}
        {springsIn(year, months[0]?.firstJulianDay ?? 0, lastDay)}
      </p>
    </Section>
  );
}

/**
 * Terms are numbered on through the years, 24 to each.
 */
const springOf = (year: number) => timeOfMinute(termMinute(24 * year + 3));

function springDay(year: number): number {
  const { month, day } = springOf(year);
  return toDayNumber(year, month, day);
}

/**
 * A difference of zero falls through to the next key.
 */
const inOrder = (one: Mark, other: Mark) =>
  (one.later ?? 0) - (other.later ?? 0) || one.month - other.month || one.day - other.day;

const inWords = ({ month, day, hour, minute }: ReturnType<typeof springOf>) =>
  `${month}月${day}日${twoDigits(hour)}:${twoDigits(minute)}`;

function dateOf(julianDay: number) {
  const [, month, day] = fromDayNumber(julianDay);
  return { month, day };
}

/** Lunar years hold one 立春, two or none, about which people talk. */
function springsIn(year: number, first: number, last: number): string {
  // Both ends count. The lunar year from 22 January 2023 to 9 February 2024 holds 4 February
  // twice, the next one, up to 28 January 2025, not at all.
  const count = [year, year + 1].map(springDay).filter((day) => day >= first && day <= last).length;
  if (count === 0) return "农历年里没有立春，旧称“无春年”。这只是历法的巧合，隔两三年就有一次，婚嫁照常。";
  return count === 2 ? "农历年里有两个立春，旧称“双春年”，民间喜欢在这样的年份办喜事。" : "农历年里有一个立春。";
}
