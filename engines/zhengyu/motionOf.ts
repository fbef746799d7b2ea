import { nearZero, obliquity, type Place, type Planet, placeOf, toDegrees, turned } from "#engines/astronomy/index.ts";
import { modulo } from "#engines/modulo.ts";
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
/** Long enough to tell forward from back. */
const MOMENT = DAY / 50;

/** The shorter way round. */
export const degreesBetween = (one: number, other: number): number => 180 - Math.abs(modulo(one - other, 360) - 180);

/** How a planet moves that is seen at a place, so many degrees from the Sun. Luminaries and points have no such names. */
export function motionOf(name: string, place: Place, t: number, fromSun: number): Motion {
  const pace = PACES[name];
  if (!pace) return "";
  const planet = name as Planet;
  const degreesTo = (time: number) =>
    degreesBetween(toDegrees(placeOf(planet, time).longitude), toDegrees(place.longitude));
  const speed = degreesTo(t + DAY);
  const isSlow = speed <= pace.slow;
  const isBack = isGoingBack(planet, t, place);
  if (isSlow) {
    const station = stationNear(planet, t, pace.days * DAY, isBack);
    if (station !== undefined && degreesTo(station) <= pace.atStation) return "留";
  }
  if (isBack) return "逆";
  if (isSlow) return "迟";
  if (speed >= pace.fast && speed < 2) return "速";
  return fromSun <= 3 ? "伏" : "";
}

/** Almanacs tell it by the right ascension. */
function isGoingBack(planet: Planet, t: number, place = placeOf(planet, t)): boolean {
  const tilt = obliquity(t);
  const next = placeOf(planet, t + MOMENT);
  return nearZero(turned(next, tilt).longitude - turned(place, tilt).longitude) < 0;
}

/** When the planet turned last or turns next, if that is so near. */
function stationNear(planet: Planet, t: number, reach: number, isBack: boolean): number | undefined {
  for (const side of [-reach, reach]) {
    if (isGoingBack(planet, t + side) === isBack) continue;
    let [same, beyond] = [t, t + side];
    while (Math.abs(beyond - same) > DAY / 10) {
      const middle = (same + beyond) / 2;
      if (isGoingBack(planet, middle) === isBack) same = middle;
      else beyond = middle;
    }
    return (same + beyond) / 2;
  }
  return undefined;
}
