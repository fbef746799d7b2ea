import { text } from "#app/core/i18n/t.ts";
import type { ComparisonKind } from "#contract/comparison.ts";

/** What differs between a composite and a set of charts until one of them is shown. */
export interface Twin {
  readonly kind: ComparisonKind;
  readonly title: string;
  readonly peopleTitle: string;
  readonly startText: string;
  /** Shows a comparison that its id names. */
  readonly info: string;
  readonly idName: string;
  readonly records: string;
  readonly recordsTitle: string;
  /** How the pages that people are chosen on call whoever opens them. */
  readonly source: string;
}

export const twins: Readonly<Record<ComparisonKind, Twin>> = {
  hepan: {
    kind: "hepan",
    title: text("八字合盘"),
    peopleTitle: text("添加合盘"),
    startText: text("开始合盘"),
    info: "/composite/info",
    idName: "hepanId",
    records: "/composite/record",
    recordsTitle: text("合盘记录"),
    source: "hePan",
  },
  multi: {
    kind: "multi",
    title: text("多盘对比"),
    peopleTitle: text("添加档案"),
    startText: text("开始对比"),
    info: "/multi-pan/info",
    idName: "multiPanId",
    records: "/multi-pan/record",
    recordsTitle: text("多盘对比记录"),
    source: "multiPan",
  },
};
