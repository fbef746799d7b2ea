import { ARCSECONDS } from "../arcseconds.ts";
import { nutationLon2 } from "../nutation.ts";
import { obliquity, type Place, toRadians, turned } from "./frames.ts";
import type { Instant } from "./instants.ts";

/** A place on the Earth, in degrees east and north. */
export interface Horizon {
  readonly longitude: number;
  readonly latitude: number;
}

/** The right ascension that stands on the meridian of a place, in radians. */
export function meridianAt({ day, t }: Instant, { longitude }: Horizon): number {
  const turns = 0.779057273264 + 0.0027378119113546 * day + (day - Math.floor(day));
  const precession = (0.014506 + t * (4612.15739966 + t * (1.39667721 - 0.00009344 * t))) / ARCSECONDS;
  return 2 * Math.PI * turns + precession + nutationLon2(t) * Math.cos(obliquity(t)) + toRadians(longitude);
}

/** The point of the ecliptic that rises over a place, as its longitude in radians. */
export function ascendantAt(instant: Instant, horizon: Horizon): number {
  const meridian = meridianAt(instant, horizon);
  const tilt = obliquity(instant.t);
  const latitude = toRadians(horizon.latitude);
  const found = Math.atan2(
    Math.cos(meridian),
    -(Math.sin(tilt) * Math.tan(latitude) + Math.cos(tilt) * Math.sin(meridian)),
  );
  // Within the polar circles it is the setting one for a part of the day.
  const { longitude } = turned({ longitude: found, latitude: 0 }, tilt);
  return Math.sin(meridian - longitude) > 0 ? found + Math.PI : found;
}

/** How high a place of the equator stands, in radians. */
export function heightOf(place: Place, meridian: number, latitude: number): number {
  return Math.asin(
    Math.sin(latitude) * Math.sin(place.latitude) +
      Math.cos(latitude) * Math.cos(place.latitude) * Math.cos(meridian - place.longitude),
  );
}
