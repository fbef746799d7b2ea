import {
  ascendantAt,
  equinoxOfJ2000,
  type Horizon,
  type Instant,
  meanApogeeAt,
  meanNodeAt,
  meridianAt,
  nearZero,
  nutationLon2,
  obliquity,
  type Place,
  placeOf,
  toDegrees,
  toRadians,
  trueApogeeAt,
  trueFallingNodeAt,
  trueRisingNodeAt,
  turned,
} from "#engines/astronomy/index.ts";
import { modulo } from "#engines/modulo.ts";
import { motionOf } from "./motionOf.ts";
import { STARS, type StarName } from "./names.ts";
import { STEM_SCHEMES } from "./schemes.ts";
import type { Motion } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** A star of the chart before anybody asks in which palace. */
export interface SkyStar {
  readonly name: StarName;
  /** In degrees, as the chart counts them: on the ecliptic, or with 赤道星距 on the equator. */
  readonly longitude: number;
  readonly rightAscension: number;
  readonly motion: Motion;
}

/** 紫炁 goes round in 28 years, always at the same pace. */
const airAt = (t: number) => toRadians(230.5 + 0.035200321903032655 * (36525 * t + 9059.833333333489));

/** The four remainders, from the mean equinox. */
function remainderAt(name: string, t: number, rules: ZhengyuRules): Place {
  const onEcliptic = (longitude: number) => ({ longitude, latitude: 0 });
  switch (name) {
    case "计":
      return onEcliptic(rules.nanbei === 0 ? meanNodeAt(t) : trueRisingNodeAt(t).longitude);
    case "罗":
      return onEcliptic(rules.nanbei === 0 ? meanNodeAt(t) + Math.PI : trueFallingNodeAt(t).longitude);
    case "孛":
      return rules.yuany === 1 ? trueApogeeAt(t) : meanApogeeAt(t);
    default:
      return onEcliptic(airAt(t));
  }
}

function starAt(name: (typeof STARS)[number], t: number, rules: ZhengyuRules): Place {
  if (name !== "计" && name !== "罗" && name !== "孛" && name !== "炁") return placeOf(name, t);
  const { longitude, latitude } = remainderAt(name, t, rules);
  return { longitude: longitude + nutationLon2(t), latitude };
}

/** The point that rises over a place: of the ecliptic, or with 赤道星距 of the equator. */
export const risingAt = (instant: Instant, horizon: Horizon, { hc }: Pick<ZhengyuRules, "hc">): number =>
  toDegrees(hc === 1 ? ascendantAt(instant, horizon) : meridianAt(instant, horizon) + Math.PI / 2);

interface Moment {
  readonly instant: Instant;
  readonly horizon: Horizon;
  /** Of the birth, also for a later moment. */
  readonly isDay: boolean;
  /** The time of the birth, where the stars of a later moment are seen among those of the birth. */
  readonly birth?: number;
}

/** All stars that a chart shows at a moment. */
export function skyOf({ instant, horizon, isDay, birth }: Moment, rules: ZhengyuRules): SkyStar[] {
  const { t } = instant;
  const isEcliptic = rules.hc === 1;
  const tilt = obliquity(t);
  const goneOn =
    birth !== undefined && rules.pz >= 5 && rules.pz <= 8
      ? toDegrees(equinoxOfJ2000(t, isEcliptic) - equinoxOfJ2000(birth, isEcliptic))
      : 0;

  /** `more` are degrees that are added on the circle by which the chart counts. */
  const shown = (place: Place, more = 0): Omit<SkyStar, "name" | "motion"> => {
    if (!isEcliptic) {
      const rightAscension = modulo(toDegrees(turned(place, tilt).longitude) + more - goneOn, 360);
      return { longitude: rightAscension, rightAscension };
    }
    const longitude = modulo(toDegrees(place.longitude) + more - goneOn, 360);
    const moved = { longitude: toRadians(longitude), latitude: place.latitude };
    return { longitude, rightAscension: toDegrees(turned(moved, tilt).longitude) };
  };
  /** A point that is counted on the circle of the chart itself. */
  const point = (degrees: number) => {
    const longitude = modulo(degrees, 360);
    if (!isEcliptic) return { longitude, rightAscension: longitude };
    const onEquator = turned({ longitude: toRadians(longitude), latitude: 0 }, tilt);
    return { longitude, rightAscension: toDegrees(onEquator.longitude) };
  };

  const places = STARS.map((name, i) => {
    const more = rules.xingdu?.[i] ?? 0;
    const place = starAt(name, t, rules);
    // 紫气赤道匀速
    if (name === "炁" && !isEcliptic && rules.ziqi === 0) return point(toDegrees(place.longitude) + more - goneOn);
    return shown(place, more);
  });
  const [sun, moon, , , , , , rising, falling, apogee] = places as [SkyStar, SkyStar, ...SkyStar[]];
  if (rules.luoji === 1) [places[7], places[8]] = [falling as SkyStar, rising as SkyStar];

  const found: [StarName, Omit<SkyStar, "name" | "motion">][] = STARS.map((name, i) => [name, places[i] as SkyStar]);
  if (STEM_SCHEMES[rules.tianganHuayao].includes("华")) found.push(["华", point((apogee as SkyStar).longitude + 180)]);
  if (rules.天海冥) for (const name of ["天", "海", "冥"] as const) found.push([name, shown(placeOf(name, t))]);

  const ascendant = point(risingAt(instant, horizon, rules) - goneOn);
  if (rules.升顶) {
    const top = turned({ longitude: meridianAt(instant, horizon), latitude: 0 }, -tilt);
    found.push(["顶", shown(top)], ["升", ascendant]);
  }
  if (rules.福点) {
    const way = moon.longitude - sun.longitude;
    found.push(["福", point(ascendant.longitude + (rules.区分夜福点 && !isDay ? -way : way))]);
  }
  return found.map(([name, star]) => {
    const fromSun = Math.abs(nearZero(toRadians(star.longitude - sun.longitude)));
    return { name, ...star, motion: motionOf(name, t, fromSun * (180 / Math.PI)) };
  });
}
