import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { LiuyaoCast } from "./chart.ts";
import { branchElement, elementAfter } from "./elements.ts";
import { forHexagram, type LiuyaoNaJiaChart } from "./najia.ts";
import { LIUYAO_SHENSHA, type LiuyaoShenShaName } from "./shenshaNames.ts";

/** A shensha of a cast, and the branches that it marks; a few mark stems. */
export interface LiuyaoShenShaItem {
  readonly name: LiuyaoShenShaName;
  readonly branches: readonly string[];
}

/** What the shensha go by. Branches and stems are their places, −1 when they are not known. */
interface Basis {
  readonly year: number;
  readonly month: number;
  readonly day: number;
  readonly dayStem: number;
  readonly original: LiuyaoNaJiaChart | undefined;
}

/** Yields the marked characters, none where the basis lacks what the rule asks for. */
type Rule = (basis: Basis) => string;
type Pillar = "year" | "month" | "day";

const BRANCHES = EarthBranch.names.join("");
const STEMS = HeavenStem.names.join("");

const fromDayStem = (row: string): Rule => {
  const marks = row.split(" ");
  return ({ dayStem }) => marks[dayStem] ?? "";
};

/** One mark for each of the triads 申子辰, 巳酉丑, 寅午戌 and 亥卯未. */
const fromTriad =
  (pillar: Pillar, marks: string): Rule =>
  (basis) =>
    marks.charAt(basis[pillar] % 4);

const fromMonth =
  (marks: string): Rule =>
  ({ month }) =>
    marks.charAt(month);

const placesFrom =
  (pillar: Pillar, places: number): Rule =>
  (basis) =>
    basis[pillar] < 0 ? "" : BRANCHES.charAt(modulo(basis[pillar] + places, 12));

/** The stem that combines with the one marked by another rule; a marked branch has none. */
const partnerOf =
  (rule: Rule): Rule =>
  (basis) => {
    const stem = STEMS.indexOf(rule(basis) || " ");
    return stem < 0 ? "" : STEMS.charAt((stem + 5) % 10);
  };

/** 世身: the branch under 世 says which line has it, 子 and 午 the first. */
const worldBody: Rule = ({ original }) =>
  original?.branches.charAt(BRANCHES.indexOf(original.branches.charAt(original.worldLine - 1)) % 6) ?? "";

const branchesOf: Readonly<Record<string, string>> = { 木: "寅卯", 火: "巳午", 土: "辰戌丑未", 金: "申酉", 水: "亥子" };

/** All branches of an element that lies so many steps from that of 卦身, which is counted from 子 or 午 up to 世. */
const fromMonthBody =
  (steps: number): Rule =>
  ({ original }) => {
    if (!original) return "";
    const { code, worldLine } = original;
    const body = BRANCHES.charAt(worldLine - 1 + (code[worldLine - 1] === "0" ? 0 : 6));
    return branchesOf[elementAfter(branchElement(body), steps)] ?? "";
  };

const monthVirtue = fromTriad("month", "壬庚丙甲");
const heavenlyVirtue = fromMonth("巳庚丁申壬辛亥甲癸寅丙乙");

const rules: Readonly<Record<LiuyaoShenShaName, Rule>> = {
  驿马: fromTriad("day", "寅亥申巳"),
  桃花: fromTriad("day", "酉午卯子"),
  禄神: fromDayStem("寅 卯 巳 午 巳 午 申 酉 亥 子"),
  天乙: fromDayStem("丑未 子申 亥酉 亥酉 丑未 子申 丑未 寅午 卯巳 卯巳"),
  将星: fromTriad("day", "子酉午卯"),
  华盖: fromTriad("day", "辰丑戌未"),
  羊刃: fromDayStem("卯 寅 午 巳 午 巳 酉 申 子 亥"),
  红艳: fromDayStem("午 申 寅 未 辰 辰 戌 酉 子 申"),
  灾煞: fromTriad("day", "午卯子酉"),
  文昌: fromDayStem("巳 午 申 酉 申 酉 亥 子 寅 卯"),
  天医: placesFrom("month", -1),
  劫煞: fromTriad("day", "巳寅亥申"),
  谋星: fromTriad("day", "戌未辰丑"),
  金舆: fromDayStem("辰 巳 未 申 未 申 戌 亥 丑 寅"),
  世身: worldBody,
  皇恩: fromMonth("卯巳未酉亥丑卯巳未酉亥丑"),
  生气: placesFrom("month", -2),
  死气: placesFrom("month", 4),
  丧门: placesFrom("year", 2),
  吊客: placesFrom("year", -2),
  血支: placesFrom("month", -1),
  游都: fromDayStem("丑 子 寅 巳 申 丑 子 寅 巳 申"),
  亡神: fromTriad("day", "亥申巳寅"),
  病符: placesFrom("year", -1),
  月德: monthVirtue,
  月合: partnerOf(monthVirtue),
  天德: heavenlyVirtue,
  天合: partnerOf(heavenlyVirtue),
  床帐: fromMonthBody(1),
  香闺: fromMonthBody(2),
};

export function liuyaoShenSha({ tianGan, diZhi, originalHexagram }: LiuyaoCast): LiuyaoShenShaItem[] {
  const [year = -1, month = -1, day = -1] = diZhi.map((branch) => EarthBranch.names.indexOf(branch));
  const dayStem = HeavenStem.names.indexOf(tianGan[2] ?? "");
  const basis = { year, month, day, dayStem, original: forHexagram(originalHexagram) };
  return LIUYAO_SHENSHA.flatMap((name) => {
    const branches = [...rules[name](basis)];
    return branches.length ? [{ name, branches }] : [];
  });
}
