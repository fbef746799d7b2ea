import { type FourPillars, voidBranches } from "#engines/bazi/index.ts";
import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { type SixtyCycle, Terrain } from "#engines/kairal/index.ts";
import { at, modulo } from "#engines/modulo.ts";
import type { ShenshaOfBranches } from "./ZhengyuChart.ts";

/** What the shensha go by. */
interface Basis {
  readonly year: SixtyCycle;
  readonly month: SixtyCycle;
  readonly hour: SixtyCycle;
  /** Where the Sun stands for a birth by day, the Moon for one by night. */
  readonly luminary: Branch;
}

/** Yields the branch that is marked. */
type Rule = (basis: Basis) => string;

/** A row has a place for every stem, branch or pillar; a shorter one begins anew. */
const fromYear =
  (row: string): Rule =>
  ({ year }) =>
    row.charAt(year.index % row.length);

const fromMonth =
  (row: string): Rule =>
  ({ month }) =>
    row.charAt(month.index % row.length);

/** One of the two branches that the decade of a pillar leaves out: the first for a yang pillar. */
export const emptyBranch = (pillar: SixtyCycle) => voidBranches(pillar).charAt(pillar.index % 2) as Branch;

/** 禄 of each stem, 甲 to 癸. */
export const SALARIES = "寅卯巳午巳午申酉亥子";
/** The horse of each triad of branches. */
export const HORSES = "寅亥申巳";

/** The stem of the year is counted on by as many steps as the luminary has to go to a branch. */
const salaryReached: Rule = ({ year, luminary }) => {
  const goal = "亥申寅酉子午卯巳亥申".charAt(year.index % 10);
  const steps = modulo(BRANCHES.indexOf(goal as Branch) - BRANCHES.indexOf(luminary), 12);
  return SALARIES.charAt((year.index + steps) % 10);
};

/** In the order in which a palace lists them. */
const rules: Readonly<Record<string, Rule>> = {
  岁殿: ({ year }) => at(BRANCHES, (year.index % 10) + (year.index % 12)),
  游奕: fromYear(
    "午辰寅丑亥酉午辰寅亥酉午辰寅子亥酉午辰丑亥酉午辰寅子戌酉午卯丑亥酉午辰酉子戌酉巳卯丑亥酉午辰寅子戌午辰卯丑亥酉午辰寅子酉",
  ),
  擎天: fromYear(
    "子戌申未巳卯子戌申巳卯子戌申午巳卯子戌未巳卯子戌申午辰卯子酉未巳卯子戌申午辰卯亥酉未巳卯子戌申午辰子戌酉未巳卯子戌申午卯",
  ),
  孤虚: ({ year }) => at(BRANCHES, BRANCHES.indexOf(emptyBranch(year)) + 6),
  空亡: ({ year }) => emptyBranch(year),
  斗杓: ({ month, hour }) => at(BRANCHES, month.index + hour.index + 2),
  禄勋: fromYear(SALARIES),
  阳刃: fromYear("卯辰午未午未酉戌子丑"),
  唐符: fromYear("酉戌子丑子丑卯辰午未"),
  天贵: fromYear("未申酉亥丑子丑寅卯巳"),
  玉贵: fromYear("丑子亥酉未申未午巳卯"),
  文昌: fromYear("巳午申酉申酉亥戌寅卯"),
  卦气: salaryReached,
  天厨: fromYear("巳午子巳午申寅午酉亥"),
  天乙: fromYear("未申酉亥丑子丑寅卯巳"),
  玉堂: fromYear("丑子亥酉未申未午巳卯"),
  飞刃: fromYear("酉戌子丑子丑卯辰午未"),
  国印: fromYear("戌亥丑寅丑寅辰巳未申"),
  红艳: fromYear("午申寅未辰辰戌酉子申"),
  流霞: fromYear("酉戌未申巳午辰卯亥寅"),
  学堂: fromYear("亥午寅酉寅酉巳子申卯"),
  福贵: fromYear("寅丑子酉申未午巳辰卯"),
  官贵: fromYear("酉申子亥卯寅午巳午巳"),
  驿马: fromYear(HORSES),
  六害: fromYear("卯午巳辰卯寅丑子亥戌酉申"),
  华盖: fromYear("辰丑戌未"),
  亡神: fromYear("亥申巳寅"),
  劫杀: fromYear("巳寅亥申"),
  灾杀: fromYear("午卯子酉"),
  天杀: fromYear("未辰丑戌"),
  地杀: fromYear("申巳寅亥"),
  年杀: fromYear("酉午卯子"),
  将星: fromYear("子酉午卯"),
  板鞍: fromYear("丑戌未辰"),
  "岁驾 太岁 伏尸 剑锋": fromYear("子丑寅卯辰巳午未申酉戌亥"),
  "太阳 天空 晦气": fromYear("丑寅卯辰巳午未申酉戌亥子"),
  "地雌 丧门 地丧": fromYear("寅卯辰巳午未申酉戌亥子丑"),
  "卒暴 太阴 贯索 勾神": fromYear("卯辰巳午未申酉戌亥子丑寅"),
  "官符 五鬼 三台 年符 飞符": fromYear("辰巳午未申酉戌亥子丑寅卯"),
  "小耗 月德": fromYear("巳午未申酉戌亥子丑寅卯辰"),
  "大耗 阑干 岁破 月空": fromYear("午未申酉戌亥子丑寅卯辰巳"),
  "天厄 暴败 紫微 龙德": fromYear("未申酉戌亥子丑寅卯辰巳午"),
  "天雄 白虎": fromYear("申酉戌亥子丑寅卯辰巳午未"),
  "卷舌 绞杀 天德 福星 福德 披麻": fromYear("酉戌亥子丑寅卯辰巳午未申"),
  "天狗 吊客": fromYear("戌亥子丑寅卯辰巳午未申酉"),
  "病符 蓦越": fromYear("亥子丑寅卯辰巳午未申酉戌"),
  的杀: fromYear("巳丑酉"),
  "咸池 桃花": fromYear("酉午卯子"),
  孤辰: fromYear("寅寅巳巳巳申申申亥亥亥寅"),
  寡宿: fromYear("戌戌丑丑丑辰辰辰未未未戌"),
  "大杀 飞廉": fromYear("申酉戌巳午未寅卯辰亥子丑"),
  三刑: fromYear("卯戌巳午辰申午丑寅酉未亥"),
  红鸾: fromYear("卯寅丑子亥戌酉申未午巳辰"),
  天喜: fromYear("酉申未午巳辰卯寅丑子亥戌"),
  囚狱: fromYear("午卯子酉"),
  死符: fromYear("巳午未申酉戌亥子丑寅卯辰"),
  地解: fromYear("未未申申酉酉戌戌亥亥午午"),
  "血刃 浮沉": fromYear("戌酉申未午巳辰卯寅丑子亥"),
  天哭: fromYear("午巳辰卯寅丑子寅戌酉申未"),
  披头: fromYear("辰卯寅丑子亥戌酉申未午巳"),
  黄幡: fromYear("辰丑未戌"),
  豹尾: fromYear("戌未辰丑"),
  "八座 天解": fromYear("戌酉申未午巳辰卯寅丑子亥"),
  破碎: fromYear("巳丑酉"),
  解神: fromYear("戌酉申未午巳辰卯寅丑子亥"),
  指背: fromYear("申巳寅亥"),
  岁合: fromYear("丑子亥戌酉申未午巳辰卯寅"),
  阴杀: fromYear("丑戌未辰"),
  吞陷: fromYear("戌寅丑戌辰卯寅寅戌戌寅寅"),
  月廉: fromMonth("午未申酉戌亥子丑寅卯辰巳"),
  月杀: fromMonth("申酉戌巳午未寅卯辰亥子丑"),
  月符: fromMonth("辰巳午未申酉戌亥子丑寅卯"),
  天耗: fromMonth("申戌子寅辰午"),
  地耗: fromMonth("巳未酉亥丑卯"),
  注受: fromMonth("寅丑子亥戌酉戌亥子丑寅卯"),
};

/** 长生 begins where the element in the na-yin of the year begins to grow, and all go forward from there. */
const growthStarts: Readonly<Record<string, Branch>> = { 土: "申", 水: "申", 金: "巳", 木: "亥", 火: "寅" };

/** All shensha of a moment on their branches. */
export function shenshaOfBranches([year, month, , hour]: FourPillars, luminary: Branch): ShenshaOfBranches {
  const start = BRANCHES.indexOf(growthStarts[year.getSound().getName().slice(-1)] as Branch);
  const stageAt = (branch: number) => Terrain.names[modulo(branch - start, 12)] as string;
  const placed = Object.fromEntries(BRANCHES.map((branch, i) => [branch, [stageAt(i)]])) as Record<Branch, string[]>;
  for (const [names, branchOf] of Object.entries(rules)) {
    placed[branchOf({ year, month, hour, luminary }) as Branch].push(...names.split(" "));
  }
  return placed;
}

/** Those of a palace that somebody wants to see. The stages of growth go with 长生, the first of them. */
export const shownShensha = (names: readonly string[], chosen: readonly string[]): string[] =>
  names.filter((name) => chosen.includes(Terrain.names.includes(name) ? "长生" : name));
