import { type Judged, type TenGodInRole, tenGodsIn } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";

/** Whether what a ten god brings is welcome. */
export type Tone = "喜" | "平" | "忌";

const TONES: Readonly<Record<string, Tone>> = { 用神: "喜", 喜神: "喜", 闲神: "平", 仇神: "忌", 忌神: "忌" };

export interface God extends TenGodInRole {
  readonly tone: Tone;
}

/** How a pillar is read for somebody: the ten god of its stem, then that of its branch. */
export function godsOf(pillar: SixtyCycle, self: Judged): readonly [stem: God, branch: God] {
  const toned = (each: TenGodInRole): God => ({ ...each, tone: TONES[each.role] ?? "平" });
  const [stem, branch] = tenGodsIn(pillar, self);
  return [toned(stem), toned(branch)];
}
