import { readBirthTime } from "#engines/bazi/index.ts";
import type { Solar } from "#engines/lunar_calendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import { flip, HEXAGRAMS, TRIGRAMS } from "./hexagrams.ts";

/** One cast line; the old ones move. */
export const LiuyaoLineType = {
  youngYang: { label: "少阳", code: "0", isMoving: false },
  youngYin: { label: "少阴", code: "1", isMoving: false },
  oldYang: { label: "老阳", code: "0", isMoving: true },
  oldYin: { label: "老阴", code: "1", isMoving: true },
} as const;
export type LiuyaoLineType = keyof typeof LiuyaoLineType;

/** What a cast comes to. Without a moving line both names are the same. */
export interface LiuyaoHexagramResult {
  readonly originalHexagram: string;
  readonly changedHexagram: string;
}

/** Six lines, the bottom one first. */
export function fromLines(linesFromBottom: readonly LiuyaoLineType[]): LiuyaoHexagramResult {
  const lines = linesFromBottom.map((line) => LiuyaoLineType[line]);
  const moving = lines.flatMap(({ isMoving }, index) => (isMoving ? [index + 1] : []));
  return resultOf(lines.map(({ code }) => code).join(""), moving);
}

/** How many of three coins showed their backs in each of six throws, the first one being the bottom line. */
export function fromBackCounts(countsFromBottom: readonly number[]): LiuyaoHexagramResult {
  return fromLines(countsFromBottom.map(lineOfBacks));
}

const linesOfBacks: readonly LiuyaoLineType[] = ["oldYin", "youngYang", "youngYin", "oldYang"];

function lineOfBacks(backs: number): LiuyaoLineType {
  const line = linesOfBacks[backs];
  if (!line) throw new RangeError(`three coins have no ${backs} backs`);
  return line;
}

/** The faces of two dice with eight sides and of one with six. */
export interface DiceFaces {
  readonly upper: number;
  readonly lower: number;
  /** The line that moves. */
  readonly moving: number;
}

export function fromDiceFaces({ upper, lower, moving }: DiceFaces): LiuyaoHexagramResult {
  if (![upper, lower].every((face) => face >= 1 && face <= 8) || moving < 1 || moving > 6)
    throw new RangeError("骰子结果超出面数范围");
  return resultOf(hexagramOf(lower, upper), [moving]);
}

/** Up to six digits, the first not 0. A single one moves no line. */
export function fromNumberDigits(digits: string): LiuyaoHexagramResult {
  if (!/^[1-9]\d{0,5}$/.test(digits)) throw new RangeError("请输入一至六位且首位非零的数字");
  const [upper = 0, lower = 0, moving] = numbersOf(Array.from(digits, Number));
  return resultOf(hexagramOf(lower, upper), moving === undefined ? [] : [lineOf(moving)]);
}

/** The numbers of the upper trigram, the lower one and the moving line. */
function numbersOf(digits: number[]): number[] {
  const [a = 0, b = 0, c = 0, d = 0, e = 0] = digits;
  const all = sum(digits);
  switch (digits.length) {
    case 1:
      return [a, a];
    case 3:
      return [a, b, c];
    case 5:
      return [b + d, a + c + e, all];
    default: {
      const half = digits.length / 2;
      return [sum(digits.slice(0, half)), sum(digits.slice(half)), all];
    }
  }
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, each) => total + each, 0);

/** A casting time as it is stored: 0 for a solar text, 1 for a lunar one. Throws when it cannot be read. */
export const fromCastingTime = (text: string, calendarType: number): LiuyaoHexagramResult =>
  fromSolarTime(readBirthTime(text, calendarType === 1));

/** This count changes years at New Year and days at midnight, other than the pillars do. 子 counts as 1. */
function fromSolarTime(moment: Solar): LiuyaoHexagramResult {
  const { yearZhiIndex, month, day, timeZhiIndex } = moment.getLunar();
  const upper = yearZhiIndex + 1 + Math.abs(month) + day;
  const lower = upper + timeZhiIndex + 1;
  return resultOf(hexagramOf(lower, upper), [lineOf(lower)]);
}

/** Trigrams and lines are counted round and round. */
const hexagramOf = (lower: number, upper: number) => trigramOf(lower) + trigramOf(upper);
const trigramOf = (number: number) => trigramCodes[modulo(number - 1, 8)] as string;
const lineOf = (number: number) => modulo(number - 1, 6) + 1;
const trigramCodes = [...TRIGRAMS.keys()];

function resultOf(code: string, moving: readonly number[]): LiuyaoHexagramResult {
  const originalHexagram = HEXAGRAMS.get(code);
  const changedHexagram = HEXAGRAMS.get(flip(code, moving));
  if (!originalHexagram || !changedHexagram) throw new RangeError(`no hexagram ${code}`);
  return { originalHexagram, changedHexagram };
}
