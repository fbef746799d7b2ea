import type { TenGodGroup } from "../chart/tenGodGroups.ts";
import { SURRENDERS } from "./patternOf.ts";
import { isStrong, leaderOf, type Standing } from "./Standing.ts";

/** The roles that the elements play for the day stem, in the order in which they are shown. */
export const ROLES = { xi: "喜神", xiang: "用神", xian: "闲神", chou: "仇神", ji: "忌神" } as const;
export type Role = keyof typeof ROLES;

/** Who plays 喜神, 用神, 闲神, 仇神 and 忌神. */
type Cast = readonly [TenGodGroup, TenGodGroup, TenGodGroup, TenGodGroup, TenGodGroup];

const TAKE_WEALTH: Cast = ["食伤", "财星", "官杀", "印星", "比劫"];
const TAKE_OWN: Cast = ["印星", "比劫", "食伤", "财星", "官杀"];
const BY_PATTERN: Readonly<Record<string, Cast>> = {
  从财格: TAKE_WEALTH,
  从杀格: ["财星", "官杀", "印星", "比劫", "食伤"],
  从儿格: ["财星", "食伤", "比劫", "官杀", "印星"],
  ...Object.fromEntries(
    ["曲直格", "炎上格", "稼穑格", "从革格", "润下格", "从旺格", "从强格"].map((pattern) => [pattern, TAKE_OWN]),
  ),
};

export function rolesOf(standing: Standing, pattern: string): Cast {
  const special = BY_PATTERN[pattern];
  if (special) return special;
  const { side, weights, isSealLost } = standing;
  const leader = leaderOf(standing);
  if (side === "从强") return TAKE_OWN;
  if (side === "从弱") return BY_PATTERN[SURRENDERS[leader]] as Cast;
  if (isStrong(standing)) {
    if (weights("印星") > weights("比劫")) return TAKE_WEALTH;
    return weights("食伤") > weights("官杀")
      ? ["财星", "食伤", "官杀", "比劫", "印星"]
      : ["财星", "官杀", "食伤", "印星", "比劫"];
  }
  if (leader === "财星" || isSealLost) return TAKE_OWN;
  return leader === "官杀" ? ["比劫", "印星", "食伤", "官杀", "财星"] : ["比劫", "印星", "官杀", "食伤", "财星"];
}
