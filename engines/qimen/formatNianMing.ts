import { fourPillars } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";

/** The year of life that a birth gives, as 癸亥(1983): its pillar, which changes at 立春, and the year of that. */
export function formatNianMing(birth: WallTime): string {
  const [pillar] = fourPillars(birth, { ziShiWeiMing: 1, xinNianQiShi: 1 });
  const isOfYear = (birth.year - 4 - pillar.index) % 60 === 0;
  return `${pillar}(${isOfYear ? birth.year : birth.year - 1})`;
}
