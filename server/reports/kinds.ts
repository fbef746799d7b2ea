/*
 * Holds the catalogue of reports, each with its names, cover pillar, sections and questions.
 * Whatever depends on the time or the person is a function, so the entries themselves stay
 * constant and are filled in when a report is asked for.
 */
import type { ReactNode } from "react";
import { ANNUAL_REPORT } from "#contract/reports.ts";
import { pillarOfYear, presentLuckYear } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { yearAt } from "../readings/moments.ts";
import { AnnualReport } from "./annual/AnnualReport.tsx";
import { BirthReport } from "./birth/BirthReport.tsx";
import { LuckReport } from "./luck/LuckReport.tsx";
import type { Reader } from "./Reader.ts";

export interface ReportKind {
  readonly id: string;
  /** The last part of its address, and the name of its picture. */
  readonly path: string;
  readonly name: (now: number) => string;
  /**
   * Takes the time like `name`, though just the annual report makes use of it.
   */
  readonly motto: (now: number) => string;
  /** What stands large on its cover. */
  readonly pillar: (reader: Reader) => SixtyCycle;
  /**
   * A component that gets the whole reader as its props.
   */
  readonly Sections: (reader: Reader) => ReactNode;
  /** To go on with in the chat. */
  readonly questions: readonly string[];
}

/** All reports, as the catalogue has them. */
export const reportKinds: readonly ReportKind[] = [
  {
    id: ANNUAL_REPORT,
    path: "annual",
    // Year, motto and cover all go through `yearAt`, so they agree on which year is present.
    name: (now) => `${pillarOfYear(yearAt(now))}年报`,
    motto: (now) => `${yearAt(now)} · 知时而行`,
    pillar: ({ now }) => pillarOfYear(yearAt(now)),
    Sections: AnnualReport,
    questions: ["今年哪几个月顺？", "今年适合换工作吗？", "今年感情怎么样？"],
  },
  {
    id: "report2",
    path: "birth",
    name: () => "本命报告",
    motto: () => "认识自己，从生辰说起",
    // The day pillar, whose stem stands for the person.
    pillar: ({ person }) => person.chart.pillars[2],
    Sections: BirthReport,
    questions: ["适合什么行业？", "适合创业还是上班？", "和哪个生肖最配？"],
  },
  {
    id: "report3",
    path: "luck",
    name: () => "大运报告",
    motto: () => "十年一步，看清起伏",
    // The pillar of the luck running now, so this cover changes with time, unlike that of the
    // birth.
    pillar: ({ person, now }) => presentLuckYear(person.chart, person.luck, now).luck,
    Sections: LuckReport,
    questions: ["现在走什么大运？", "一生中哪几年最好？", "下一步大运怎么样？"],
  },
];
