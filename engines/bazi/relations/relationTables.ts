/** How stems and branches stand to each other. Pairs and groups hold in any order unless it says otherwise. */

const rows = (text: string): readonly (readonly [members: string, text: string])[] =>
  text.split(" ").map((row) => row.split("=") as [string, string]);

export const BRANCH_GROUPS = {
  三刑: rows("寅巳申=三刑 丑未戌=三刑"),
  三合: rows("亥卯未=三合木 寅午戌=三合火 巳酉丑=三合金 申子辰=三合水"),
  三会: rows("寅卯辰=会东方木局 巳午未=会南方火局 申酉戌=会西方金局 亥子丑=会北方水局"),
} as const;

export const STEM_COMBINATIONS = rows("甲己=合化土 乙庚=合化金 丙辛=合化水 丁壬=合化木 戊癸=合化火");
export const STEM_CLASHES = "甲庚 乙辛 丙壬 丁癸".split(" ");
/** The first restrains the second. */
export const STEM_RESTRAINTS = "甲戊 乙己 丙庚 丁辛 戊壬 己癸 庚甲 辛乙 壬丙 癸丁".split(" ");

export const BRANCH_COMBINATIONS = rows("子丑=合化土 寅亥=合化木 卯戌=合化火 辰酉=合化金 巳申=合化水 午未=合化土");
/** The same branches without what becomes of them. */
export const COMBINED_BRANCHES = BRANCH_COMBINATIONS.map(([pair]) => pair);
export const BRANCH_CLASHES = "子午 丑未 寅申 卯酉 辰戌 巳亥".split(" ");
export const SELF_PUNISHMENTS = "辰午酉亥";
export const PUNISHMENTS = "寅巳 巳申 申寅 丑戌 戌未 未丑 子卯".split(" ");
export const HARMS = "子未 丑午 寅巳 卯辰 申亥 酉戌".split(" ");
export const BREAKS = "子酉 卯午 辰丑 未戌 寅亥 巳申".split(" ");
export const HALF_COMBINATIONS = rows(
  "申子=半合水局 子辰=半合水局 亥卯=半合木局 卯未=半合木局 寅午=半合火局 午戌=半合火局 巳酉=半合金局 酉丑=半合金局",
);
export const ARCHING_COMBINATIONS = rows("寅戌=拱合午 巳丑=拱合酉 申辰=拱合子 亥未=拱合卯");
export const ARCHING_MEETINGS = rows("寅辰=拱会木局 巳未=拱会火局 申戌=拱会金局 亥丑=拱会水局");
export const HIDDEN_COMBINATIONS = "寅午 子巳 巳酉 卯申 亥午".split(" ");
export const HIDDEN_MEETINGS = "子巳 午亥 卯申 寅酉 未辰 辰丑".split(" ");
/** A stem, then the two branches that it completes. */
export const STEM_WITH_BRANCHES = rows(
  "壬卯未=暗合木局 乙亥未=暗合木局 甲午戌=暗合火局 丁寅戌=暗合火局 丙酉丑=暗合金局 辛巳丑=暗合金局 " +
    "庚子辰=暗合水局 癸申辰=暗合水局 丁巳未=暗会火局 癸亥丑=暗会水局 乙寅辰=暗会木局 辛申戌=暗会金局",
);

export const isPair = (a: string, b: string, pair: string) => pair === a + b || pair === b + a;

export const isIn = (a: string, b: string, pairs: readonly string[]) => pairs.some((pair) => isPair(a, b, pair));
