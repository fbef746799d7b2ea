import type { GujiItem } from "#contract/baseChart.ts";
import type { FourPillars } from "#engines/bazi/index.ts";
import { passagesOn, quoted } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";

interface Chart {
  readonly pillars: FourPillars;
  /** 1 when the last pillar is only assumed. No passage on the hour speaks of it then. */
  readonly hourUnknown?: 1 | undefined;
  readonly pattern: string;
}

/** What the old books on the four pillars say of a chart, one item a book. */
export function classicsOn({ pillars, hourUnknown, pattern }: Chart, script: Script): GujiItem[] {
  const [year, month, day, hour] = pillars;
  const known = hourUnknown ? pillars.slice(0, 3) : pillars;
  const passages = passagesOn(
    "four-pillars",
    {
      yearPillar: [year.getName()],
      dayPillar: [day.getName()],
      hourPillar: hourUnknown ? [] : [hour.getName()],
      dayStem: [day.getHeavenStem().getName()],
      monthBranch: [month.getEarthBranch().getName()],
      branches: known.map((pillar) => pillar.getEarthBranch().getName()),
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
