import {
  type BirthChart,
  elementsOf,
  isChildIn,
  type Judged,
  type Luck,
  luckOf,
  stageAt,
} from "#engines/bazi/index.ts";
import { judge } from "../bazi/judgements.ts";
import type { Charted } from "../bazi/readChart.ts";

/** Whom a talk is about: a birth with its chart, as it is judged. */
export interface Person extends Charted {
  readonly judgements: ReturnType<typeof judge>;
  readonly self: Judged & { readonly hourUnknown?: 1 | undefined };
  readonly luck: Luck;
  /** The dead need no advice. */
  readonly isOver: boolean;
  /** Whether it is the member's own birth. */
  readonly isOwn: boolean;
  /** Whether the member has marked another record as their own. */
  readonly isOwnElsewhere?: boolean;
}

export function personOf(charted: Charted, isOwn: boolean, now: number): Person {
  const { record, config, gender, chart } = charted;
  const judgements = judge(chart, config, record.judgements);
  const luck = luckOf(chart, gender, now);
  const { hourUnknown } = record;
  const self = { pillars: chart.pillars, gender, xiJiList: judgements.xiJiList, hourUnknown };
  return { ...charted, judgements, self, luck, isOver: stageAt(now, chart) === "over", isOwn };
}

interface Born {
  readonly chart: Pick<BirthChart, "clock">;
}

/** How old somebody becomes in a year. */
export const yearsOld = ({ chart }: Born, year: number): number => year - chart.clock.year;

const RETIRED = 70;

/** Old people have done their work. */
export const isRetired = (person: Born, year: number): boolean => yearsOld(person, year) >= RETIRED;

/** Children are told neither of love nor of work. */
export const isChild = ({ chart }: Person, year: number): boolean => isChildIn(year, chart);

const OF_AGE = 18;

export const isMinor = (person: Born, year: number): boolean => yearsOld(person, year) < OF_AGE;

/** Whether somebody asks about themselves who may still go to school. */
export const isPupil = (person: Person, year: number): boolean => person.isOwn && isMinor(person, year);

/** How much of a birth each element is. */
export const sharesOf = ({ chart, known }: Person) => elementsOf(chart.pillars, known).wuXing;

/** 金 for 喜神. */
export const elementAs = ({ judgements }: Person, role: string): string =>
  judgements.xiJiList.find(({ title }) => title === role)?.wuXing ?? "";

/** 喜神 for 金. */
export const roleOf = ({ judgements }: Person, element: string): string =>
  judgements.xiJiList.find(({ wuXing }) => wuXing === element)?.title ?? "";
