/**
 * Codes are read from the bottom line up: "0" is a yang line, "1" a yin line. A hexagram is its lower trigram followed
 * by its upper one.
 */
export interface Trigram {
  readonly name: string;
  readonly element: string;
  /** Stem and branches of the three lines, as the lower trigram of a hexagram and as the upper one. */
  readonly stems: readonly [lower: string, upper: string];
  readonly branches: readonly [lower: string, upper: string];
}

const rows = `
  乾 金 甲壬 子寅辰 午申戌
  兑 金 丁丁 巳卯丑 亥酉未
  离 火 己己 卯丑亥 酉未巳
  震 木 庚庚 子寅辰 午申戌
  巽 木 辛辛 丑亥酉 未巳卯
  坎 水 戊戊 寅辰午 申戌子
  艮 土 丙丙 辰午申 戌子寅
  坤 土 乙癸 未巳卯 丑亥酉
`;

/** The eight trigrams by code, in the order in which they are numbered from 1. */
export const TRIGRAMS: ReadonlyMap<string, Trigram> = new Map(
  linesOf(rows).map((row, index) => {
    const [name = "", element = "", stems = "", lower = "", upper = ""] = row.split(" ");
    return [codeOf(index, 3), { name, element, stems: [stems.charAt(0), stems.charAt(1)], branches: [lower, upper] }];
  }),
);

/** A row for each lower trigram, the upper ones across. */
const names = `
  乾为天 泽天夬 火天大有 雷天大壮 风天小畜 水天需 山天大畜 地天泰
  天泽履 兑为泽 火泽睽 雷泽归妹 风泽中孚 水泽节 山泽损 地泽临
  天火同人 泽火革 离为火 雷火丰 风火家人 水火既济 山火贲 地火明夷
  天雷无妄 泽雷随 火雷噬嗑 震为雷 风雷益 水雷屯 山雷颐 地雷复
  天风姤 泽风大过 火风鼎 雷风恒 巽为风 水风井 山风蛊 地风升
  天水讼 泽水困 火水未济 雷水解 风水涣 坎为水 山水蒙 地水师
  天山遁 泽山咸 火山旅 雷山小过 风山渐 水山蹇 艮为山 地山谦
  天地否 泽地萃 火地晋 雷地豫 风地观 水地比 山地剥 坤为地
`;

/** The names of the 64 hexagrams by code. */
export const HEXAGRAMS: ReadonlyMap<string, string> = new Map(
  names
    .trim()
    .split(/\s+/)
    .map((name, index) => [codeOf(index, 6), name]),
);

const codes = new Map([...HEXAGRAMS].map(([code, name]) => [name, code]));

/** The code of a hexagram, or nothing for any other text. */
export const hexagramCode = (name: string): string | undefined => codes.get(name);

/** Changes lines, which are counted from 1 at the bottom. */
export const flip = (code: string, lines: readonly number[]): string =>
  Array.from(code, (line, index) => (lines.includes(index + 1) ? opposite(line) : line)).join("");

export const opposite = (line: string) => (line === "0" ? "1" : "0");

function codeOf(index: number, lines: number) {
  return index.toString(2).padStart(lines, "0");
}

function linesOf(text: string) {
  return text
    .trim()
    .split("\n")
    .map((line) => line.trim());
}
