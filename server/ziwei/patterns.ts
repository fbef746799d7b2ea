import { classic, type Passage } from "../classics.ts";

/** A palace as the rules of patterns look at it. */
interface SeenPalace {
  /** 命宫, 兄弟宫 … */
  readonly title: string;
  readonly branch: string;
  readonly stars: readonly string[];
  /** 禄, 权, 科 and 忌 that stand in it. */
  readonly mutagens: readonly string[];
}

/** Stars that stand together, perhaps in one of some branches. */
interface Condition {
  readonly star: readonly string[];
  /** 命宫 where none is named. */
  readonly palace?: readonly string[];
  readonly branch?: readonly string[];
  readonly with?: readonly string[];
}

/** Patterns that everybody names, in the form in which the classics have theirs. */
const commonPatterns: readonly (readonly [title: string, condition: Condition])[] = [
  ["紫府同宫", { star: ["紫微"], with: ["天府"] }],
  ["巨日同宫", { star: ["太阳"], with: ["巨门"] }],
  ["火贪", { star: ["贪狼"], with: ["火星"] }],
  ["铃贪", { star: ["贪狼"], with: ["铃星"] }],
  ["极向离明", { star: ["紫微"], branch: ["午"] }],
  ["日照雷门", { star: ["太阳"], branch: ["卯"] }],
  ["月朗天门", { star: ["太阴"], branch: ["亥"] }],
  ["杀破狼", { star: ["七杀", "破军", "贪狼"] }],
];

/** Those of the classics that more than one star or palace makes. */
const classicPatterns = () =>
  classic<Passage[]>("ziwei", "hans").flatMap(({ title, applies }) =>
    (applies as unknown as readonly Condition[])
      .filter((condition) => condition.branch ?? condition.with)
      .map((condition) => [title, condition] as const),
  );

/** Each pattern that a chart has, with its reason: 日丽中天：命宫有太阳，在午。 `around` are 命宫, its opposite and its trines. */
export function patternsOf(palaces: readonly SeenPalace[], around: readonly SeenPalace[]): readonly string[] {
  const found = new Map<string, string>();
  // Of two names for the same stars together the first is told: 紫微破军, and not 紫微遇破军 too.
  const told = new Set<string>();
  for (const [title, condition] of [...commonPatterns, ...classicPatterns()]) {
    const { stars = [], reason } = palaces.flatMap((palace) => matchIn(palace, condition) ?? [])[0] ?? {};
    const together = stars.toSorted().join();
    if (!reason || found.has(title) || told.has(together)) continue;
    found.set(title, reason);
    if (stars.length > 1) told.add(together);
  }
  const meets = (wanted: readonly string[], key: "stars" | "mutagens") =>
    wanted.every((name) => around.some((palace) => palace[key].includes(name)));
  const where = "命宫与它的对宫、三合宫会齐";
  if (meets(["天机", "太阴", "天同", "天梁"], "stars")) found.set("机月同梁", `${where}天机、太阴、天同、天梁`);
  if (meets(["禄", "权", "科"], "mutagens")) found.set("三奇加会", `${where}化禄、化权、化科`);
  return Array.from(found, ([title, reason]) => `${title}：${reason}。`);
}

function matchIn({ title, branch, stars }: SeenPalace, condition: Condition) {
  const first = condition.star.find((star) => stars.includes(star));
  const companions = condition.with ?? [];
  const holds =
    first !== undefined &&
    companions.every((star) => stars.includes(star)) &&
    (condition.palace ?? ["命宫"]).includes(title) &&
    (condition.branch?.includes(branch) ?? true);
  if (!holds) return undefined;
  const together = [first, ...companions];
  return { stars: together, reason: `${title}有${together.join("、")}${condition.branch ? `，在${branch}` : ""}` };
}
