import { MOON_ABERRATION, mLon } from "../moon.ts";
import { nutationLon2 } from "../nutation.ts";
import { saLon } from "../sun.ts";
import type { Place } from "./frames.ts";
import { moonLatitude } from "./moonPlace.ts";
import { type Planet, planetAt } from "./planets.ts";

export type Luminary = "日" | "月" | Planet;

/** Where a luminary is seen from the Earth's centre, on the ecliptic of the time, in radians. */
export function placeOf(luminary: Luminary, t: number): Place {
  if (luminary === "日") return { longitude: saLon(t, -1), latitude: 0 };
  const { longitude, latitude } =
    luminary === "月" ? { longitude: mLon(t, -1) - MOON_ABERRATION, latitude: moonLatitude(t) } : planetAt(luminary, t);
  return { longitude: longitude + nutationLon2(t), latitude };
}
