import type { WallTime } from "#engines/localTime/index.ts";
import { toDegrees } from "./frames.ts";
import { instantOf } from "./instants.ts";
import { placeOf } from "./places.ts";

const SEVEN = ["日", "月", "水", "金", "火", "木", "土"] as const;

/** The longitudes of the seven luminaries on the ecliptic of the time, 0 to 360, at a moment in Beijing. */
export function luminariesAt(time: WallTime): Record<(typeof SEVEN)[number], number> {
  const { t } = instantOf(time);
  return Object.fromEntries(SEVEN.map((name) => [name, toDegrees(placeOf(name, t).longitude)])) as ReturnType<
    typeof luminariesAt
  >;
}
