import type { ReactNode } from "react";
import { pillarOfYear } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { yearAt } from "../chat/moments.ts";
import { AnnualReport } from "./annual/AnnualReport.tsx";
import { isChild } from "./placeWords.ts";
import type { Reader } from "./Reader.ts";

export interface ReportKind {
  readonly id: string;
  /** The last part of its address, and the name of its picture. */
  readonly path: string;
  readonly name: (now: number) => string;
  readonly motto: (now: number) => string;
  /** What stands large on its cover. */
  readonly pillar: (reader: Reader) => SixtyCycle;
  readonly Sections: (reader: Reader) => ReactNode;
  /** To go on with in the chat. */
  readonly questions: (reader: Reader) => readonly string[];
}

/** All reports, as the catalogue has them. */
export const reportKinds: readonly ReportKind[] = [
  {
    id: "report1",
    path: "annual",
    name: (now) => `${pillarOfYear(yearAt(now))}年报`,
    motto: (now) => `${yearAt(now)} · 知时而行`,
    pillar: ({ now }) => pillarOfYear(yearAt(now)),
    Sections: AnnualReport,
    questions: ({ person, now }) =>
      isChild(person, yearAt(now))
        ? ["今年学习顺利吗？", "今年运势怎么样？", "我是什么性格？"]
        : ["今年哪几个月顺？", "今年适合换工作吗？", "今年感情怎么样？"],
  },
];
