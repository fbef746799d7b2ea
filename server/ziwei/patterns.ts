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

/** Stars that stand together, perhaps in one of some palaces or branches. */
interface Condition {
  readonly star: readonly string[];
  readonly palace?: readonly string[];
  readonly branch?: readonly string[];
  readonly with?: readonly string[];
}

const inSoul = (star: readonly string[], more: Partial<Condition> = {}) => ({ star, palace: ["命宫"], ...more });

/** Patterns that everybody names, in the form in which the classics have theirs. */
const commonPatterns: readonly (readonly [title: string, condition: Condition])[] = [
  ["紫府同宫", inSoul(["紫微"], { with: ["天府"] })],
  ["巨日同宫", inSoul(["太阳"], { with: ["巨门"] })],
  ["火贪", inSoul(["贪狼"], { with: ["火星"] })],
  ["铃贪", inSoul(["贪狼"], { with: ["铃星"] })],
  ["极向离明", inSoul(["紫微"], { branch: ["午"] })],
  ["日照雷门", inSoul(["太阳"], { branch: ["卯"] })],
  ["月朗天门", inSoul(["太阴"], { branch: ["亥"] })],
  ["杀破狼", inSoul(["七杀", "破军", "贪狼"])],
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
  for (const [title, condition] of [...commonPatterns, ...classicPatterns()]) {
    const reason = palaces.map((palace) => reasonIn(palace, condition)).find((each) => each !== undefined);
    if (reason && !found.has(title)) found.set(title, reason);
  }
  const meets = (wanted: readonly string[], key: "stars" | "mutagens") =>
    wanted.every((name) => around.some((palace) => palace[key].includes(name)));
  const where = "命宫与它的对宫、三合宫会齐";
  if (meets(["天机", "太阴", "天同", "天梁"], "stars")) found.set("机月同梁", `${where}天机、太阴、天同、天梁`);
  if (meets(["禄", "权", "科"], "mutagens")) found.set("三奇加会", `${where}化禄、化权、化科`);
  return Array.from(found, ([title, reason]) => `${title}：${reason}。`);
}

function reasonIn({ title, branch, stars }: SeenPalace, condition: Condition): string | undefined {
  const first = condition.star.find((star) => stars.includes(star));
  const companions = condition.with ?? [];
  const holds =
    first !== undefined &&
    companions.every((star) => stars.includes(star)) &&
    (condition.palace?.includes(title) ?? true) &&
    (condition.branch?.includes(branch) ?? true);
  if (!holds) return undefined;
  return `${title}有${[first, ...companions].join("、")}${condition.branch ? `，在${branch}` : ""}`;
}
