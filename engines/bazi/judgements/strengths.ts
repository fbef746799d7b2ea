/** How strong the day stem of a chart is, from the weakest on. */
export const STRENGTHS = ["从弱", "弱", "偏弱", "均衡", "偏强", "强", "从强"] as const;
export type Strength = (typeof STRENGTHS)[number];

/** Whether the day stem stands against the rest of its chart, and whether one of the two has given itself up. */
export type Side = "从弱" | "弱" | "强" | "从强";

export function sideOf(strength: Strength, score: number): Side {
  if (strength === "从弱" || strength === "从强") return strength;
  if (strength === "均衡") return score >= 50 ? "强" : "弱";
  return strength === "强" || strength === "偏强" ? "强" : "弱";
}
