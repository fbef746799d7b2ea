import { nearZero, obliquity, type Planet, placeOf, toDegrees, toRadians, turned } from "#engines/astronomy/index.ts";
import type { Motion } from "./ZhengyuChart.ts";

/** Speeds in degrees a day, the distance from a station in degrees, and within how many days that one must lie. */
interface Pace {
  readonly fast: number;
  readonly slow: number;
  readonly atStation: number;
  readonly days: number;
}

const PACES: Readonly<Record<string, Pace>> = {
  水: { fast: 1.5, slow: 0.88, atStation: 0.1, days: 5 },
  金: { fast: 1.245, slow: 0.71, atStation: 0.15, days: 10 },
  火: { fast: 0.7, slow: 0.4, atStation: 0.2, days: 20 },
  木: { fast: 0.23, slow: 0.05, atStation: 0.07, days: 24 },
  土: { fast: 0.13, slow: 0.02, atStation: 0.05, days: 28 },
};

const DAY = 1 / 36525;
const degreesBetween = (one: number, other: number) => Math.abs(nearZero(toRadians(one - other))) * (180 / Math.PI);

/** How a planet moves that stands so many degrees from the Sun. Luminaries and points have no such names. */
export function motionOf(name: string, t: number, fromSun: number): Motion {
  const pace = PACES[name];
  if (!pace) return "";
  const planet = name as Planet;
  const longitudeAt = (time: number) => toDegrees(placeOf(planet, time).longitude);
  const longitude = longitudeAt(t);
  const speed = degreesBetween(longitudeAt(t + DAY), longitude);
  const isSlow = speed <= pace.slow;
  if (isSlow) {
    const station = stationNear(planet, t, pace.days * DAY);
    if (station !== undefined && degreesBetween(longitudeAt(station), longitude) <= pace.atStation) return "留";
  }
  if (advanceAt(planet, t) < 0) return "逆";
  if (isSlow) return "迟";
  if (speed >= pace.fast && speed < 2) return "速";
  return fromSun <= 3 ? "伏" : "";
}

/** By how much the right ascension grows around a time. */
function advanceAt(planet: Planet, t: number): number {
  const tilt = obliquity(t);
  const rightAscension = (time: number) => turned(placeOf(planet, time), tilt).longitude;
  return nearZero(rightAscension(t + DAY / 20) - rightAscension(t - DAY / 20));
}

/** When the planet turned last or turns next, if that is so near. */
function stationNear(planet: Planet, t: number, reach: number): number | undefined {
  const now = advanceAt(planet, t);
  for (const side of [-reach, reach]) {
    if (advanceAt(planet, t + side) * now > 0) continue;
    let [same, beyond] = [t, t + side];
    while (Math.abs(beyond - same) > DAY / 10) {
      const middle = (same + beyond) / 2;
      if (advanceAt(planet, middle) * now > 0) same = middle;
      else beyond = middle;
    }
    return (same + beyond) / 2;
  }
  return undefined;
}
