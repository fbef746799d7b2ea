import type { FourPillars } from "../birth/fourPillars.ts";
import type { Side } from "./strengths.ts";
import { heaviest, type TenGodWeights } from "./tenGodWeights.ts";

/** What pattern, roles and combination are judged by. */
export interface Standing {
  readonly pillars: FourPillars;
  readonly weights: TenGodWeights;
  readonly side: Side;
  /** Whether the season keeps the element that feeds the day stem from doing so. */
  readonly isSealLost: boolean;
}

export const isStrong = ({ side }: Standing) => side === "强" || side === "从强";

/** The heaviest of those that do not help the day stem. */
export const leaderOf = ({ weights }: Standing) => heaviest(weights, ["财星", "官杀", "食伤"]);
