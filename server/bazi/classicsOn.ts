import type { GujiItem } from "#contract/baseChart.ts";
import type { KnownPillars } from "#engines/bazi/index.ts";
import { passagesOn, quoted } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";

/** What the old books on the four pillars say of a chart, one item a book. */
export function classicsOn(pillars: KnownPillars, pattern: string, script: Script): GujiItem[] {
  const [year, month, day, hour] = pillars;
  const passages = passagesOn(
    "four-pillars",
    {
      yearPillar: [year.getName()],
      dayPillar: [day.getName()],
      hourPillar: hour ? [hour.getName()] : [],
      dayStem: [day.getHeavenStem().getName()],
      monthBranch: [month.getEarthBranch().getName()],
      branches: pillars.map((pillar) => pillar.getEarthBranch().getName()),
      pattern: [pattern],
    },
    script,
  );
  return [...new Set(passages.map(({ book }) => book))].map((book) => ({
    title: book,
    subTitle: book,
    content: [
      quoted(
        passages.filter((passage) => passage.book === book),
        script,
        ({ chapter }) => chapter,
      ),
    ],
  }));
}
