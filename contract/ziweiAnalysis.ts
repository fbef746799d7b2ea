import { text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** What "/ziwei/analysis/overview" is told of a chart, and what it answers. */

const name = z.string().max(20);
/** Counted from 甲 and from 子. */
const stem = z.int().min(0).max(9);
const branch = z.int().min(0).max(11);

const Star = z.object({
  name,
  type: z.enum(["major", "lucky", "sha", "minor"]),
  /** 禄, 权, 科, 忌 or empty. */
  siHua: z.enum(["", "禄", "权", "科", "忌"]),
  brightness: z.enum(["bright", "normal", "dim"]),
});

const Palace = z.object({
  branch,
  stem,
  /** 命宫, 兄弟 … */
  name,
  stars: z.array(Star).max(60).readonly(),
  /** The first and the last age of its decade. */
  daXianAge: z.array(z.int()).length(2).readonly(),
  isCurrentDaXian: z.boolean(),
  isMingGong: z.boolean(),
  isShenGong: z.boolean(),
});

/** A decade of the life. */
const DaXian = z.object({
  index: z.int(),
  /** Counted from 寅. */
  palaceIndex: branch,
  startAge: z.int(),
  endAge: z.int(),
  ganZhi: name,
  palaceBranch: branch,
  palaceName: name,
});

export const ZiweiAnalysisRequest = z.object({
  chart: z.object({
    /** By the clock. The name stays empty: nothing depends on it. */
    birthInfo: z.object({
      year: z.int(),
      month: z.int(),
      day: z.int(),
      hour: z.int(),
      gender: z.enum(["male", "female"]),
      name: z.literal(""),
    }),
    lunarInfo: z.object({
      lunarYear: z.int(),
      lunarMonth: z.int(),
      lunarDay: z.int(),
      yearStem: stem,
      yearBranch: branch,
      isLeapMonth: z.boolean(),
    }),
    mingGongBranch: branch,
    shenGongBranch: branch,
    wuxingJu: z.int(),
    wuxingJuName: name,
    ziweiPos: branch,
    palaces: z.array(Palace).length(12).readonly(),
    daXians: z.array(DaXian).max(12).readonly(),
    currentAge: z.int(),
    currentDaXianIndex: z.int().optional(),
  }),
  /** What the reader looks at: the birth, a decade, a year or a month of it. */
  view: z.enum(["mingpan", "daxian", "liunian", "liuyue"]),
  daXianIndex: z.int().optional(),
  liunianYear: z.int().optional(),
});
export type ZiweiAnalysisRequest = Readonly<z.infer<typeof ZiweiAnalysisRequest>>;

/** The texts of the panel. One that has nothing to say is empty. */
export const ZiweiAnalysis = z.object({
  /** 个人核心特质 */
  keyCustomization: text,
  /** 命盘特殊格局 */
  specialPattern: text,
  /** 星曜深层特质 */
  starDeepTrait: text,
  /** 命盘解读 */
  mingPanInference: text,
  /** 本命四化会照, a line for each: 太阳化禄（落夫妻宫） */
  natalSiHua: text,
});
export type ZiweiAnalysis = Readonly<z.infer<typeof ZiweiAnalysis>>;
