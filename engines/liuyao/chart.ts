import { COMBINED_BRANCHES, HARMS, isIn, PUNISHMENTS, SELF_PUNISHMENTS } from "#engines/bazi/index.ts";
import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import { branchElement, relationOf } from "./elements.ts";
import { opposite } from "./hexagrams.ts";
import {
  elementForRelative,
  forHexagram,
  type LiuyaoNaJiaChart,
  pureChart,
  type Relative,
  relativeFor,
} from "./najia.ts";

/** What a chart is computed from. Stems and branches are those of the year, the month, the day and the hour. */
export interface LiuyaoCast {
  readonly originalHexagram: string;
  /** Empty when no line moves. */
  readonly changedHexagram: string;
  readonly tianGan: readonly string[];
  readonly diZhi: readonly string[];
}

export interface LiuyaoChartLine {
  /** Counted from 1 at the bottom. */
  readonly position: number;
  /** 龙, 雀, 勾, 蛇, 虎 or 玄. */
  readonly spirit: string;
  readonly stem: string;
  readonly branch: string;
  readonly relative: string;
  readonly worldMark: "世" | "应" | "";
  readonly isYang: boolean;
  readonly isMoving: boolean;
  readonly changedIsYang: boolean;
  readonly changedStem: string;
  readonly changedBranch: string;
  readonly changedRelative: string;
  /** The hidden spirit: a relative that no line has shows where the palace's pure hexagram has it. */
  readonly hiddenStem: string;
  readonly hiddenBranch: string;
  readonly hiddenRelative: string;
  readonly useRelation: (typeof useRelations)[number] | "";
  readonly monthStrength: string;
  readonly monthBreak: boolean;
  readonly dayStrength: string;
  /** 合, 暗动 or 日破, 刑 and 害. */
  readonly dayRelations: readonly string[];
}

export interface LiuyaoChartData {
  readonly original: LiuyaoNaJiaChart;
  readonly changed: LiuyaoNaJiaChart;
  /** The bottom line first. */
  readonly lines: readonly LiuyaoChartLine[];
  /** 本卦, 互卦, 变卦, 错卦 and 综卦. */
  readonly relatedCodes: readonly string[];
}

/** Charts a cast, its relations seen from one relative. Nothing comes of a name that no hexagram has. */
export function liuyaoChart(cast: LiuyaoCast, useRelative: Relative): LiuyaoChartData | undefined {
  const original = forHexagram(cast.originalHexagram);
  const changed = forHexagram(cast.changedHexagram || cast.originalHexagram);
  if (!original || !changed) return undefined;

  const [, month = "", day = ""] = cast.diZhi;
  const { palaceElement } = original;
  const useElement = elementForRelative(palaceElement, useRelative);
  const spirits = spiritsOf(cast.tianGan[2] ?? "");
  const pure = pureChart(original);
  const present = new Set(Array.from(original.branches, (branch) => relativeFor(palaceElement, branch)));

  const lines = Array.from(original.branches, (branch, index): LiuyaoChartLine => {
    const position = index + 1;
    const isMoving = original.code[index] !== changed.code[index];
    const changedBranch = changed.branches.charAt(index);
    const hiddenRelative = relativeFor(palaceElement, pure.branches.charAt(index));
    const isHidden = !present.has(hiddenRelative);
    const strength = monthStrength(month, branch);
    return {
      position,
      spirit: spirits.charAt(index),
      stem: original.stems.charAt(index),
      branch,
      relative: relativeFor(palaceElement, branch),
      worldMark: worldMark(position, original.worldLine),
      isYang: original.code[index] === "0",
      isMoving,
      changedIsYang: changed.code[index] === "0",
      changedStem: changed.stems.charAt(index),
      changedBranch,
      // Both hexagrams are read from the palace of the original.
      changedRelative: relativeFor(palaceElement, changedBranch),
      hiddenStem: isHidden ? pure.stems.charAt(index) : "",
      hiddenBranch: isHidden ? pure.branches.charAt(index) : "",
      hiddenRelative: isHidden ? hiddenRelative : "",
      useRelation: relationOf(useRelations, useElement, branchElement(branch)),
      monthStrength: strength,
      monthBreak: clashes(month, branch),
      dayStrength: dayStrength(day, branch),
      dayRelations: dayRelations(day, branch, strength, isMoving),
    };
  });
  return { original, changed, lines, relatedCodes: relatedCodes(original.code, changed.code) };
}

const useRelations = ["用神", "闲神", "仇神", "忌神", "元神"] as const;

const SPIRITS = "龙雀勾蛇虎玄";
/** By the stem of the day, 甲 to 癸. */
const firstSpirits = [0, 0, 1, 1, 2, 3, 4, 4, 5, 5];

/** The spirits of the lines, of which the day gives the first; the others follow upwards. */
function spiritsOf(dayStem: string): string {
  const first = firstSpirits[HeavenStem.names.indexOf(dayStem)];
  return first === undefined ? "" : SPIRITS.slice(first) + SPIRITS.slice(0, first);
}

/** 应 stands three lines from 世. */
const worldMark = (line: number, worldLine: number) =>
  line === worldLine ? "世" : Math.abs(line - worldLine) === 3 ? "应" : "";

const monthStrength = (month: string, branch: string): string =>
  relationOf(["旺", "相", "死", "囚", "休"], branchElement(month), branchElement(branch));

const dayStrength = (day: string, branch: string): string =>
  day !== "" && day === branch
    ? "临"
    : relationOf(["扶", "生", "克", "平", "平"], branchElement(day), branchElement(branch));

const clashes = (one: string, other: string): boolean =>
  EarthBranch.names.includes(one) && EarthBranch.fromName(one).getOpposite().getName() === other;

function dayRelations(day: string, branch: string, strength: string, isMoving: boolean): string[] {
  const relations: string[] = [];
  if (isIn(day, branch, COMBINED_BRANCHES)) relations.push("合");
  if (!isMoving && clashes(day, branch) && strength) relations.push("旺相".includes(strength) ? "暗动" : "日破");
  if (isIn(day, branch, PUNISHMENTS) || (day === branch && SELF_PUNISHMENTS.includes(day))) relations.push("刑");
  if (isIn(day, branch, HARMS)) relations.push("害");
  return relations;
}

function relatedCodes(original: string, changed: string): string[] {
  const nuclear = original.slice(1, 4) + original.slice(2, 5);
  const inverted = [...original].reverse().join("");
  return [original, nuclear, changed, Array.from(original, opposite).join(""), inverted];
}
