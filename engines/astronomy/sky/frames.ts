import { ARCSECONDS } from "../arcseconds.ts";
import { nutationInObliquity } from "../nutation.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians.

/** A direction: on the ecliptic by longitude and latitude, on the equator by right ascension and declination. */
export interface Place {
  readonly longitude: number;
  readonly latitude: number;
}

const FULL_TURN = 2 * Math.PI;

/** The angle in degrees, from 0 to 360. */
export function toDegrees(angle: number): number {
  const turns = angle / FULL_TURN;
  return (turns - Math.floor(turns)) * 360;
}

export const toRadians = (degrees: number): number => (degrees * FULL_TURN) / 360;

/** The same angle from −π to π. */
export const nearZero = (angle: number): number => angle - FULL_TURN * Math.round(angle / FULL_TURN);

/** How far the equator is inclined to the ecliptic, on the average of the years around. */
export const meanObliquity = (t: number): number =>
  (84381.406 + t * (-46.836769 + t * (-0.0001831 + t * (0.0020034 - 0.000000576 * t)))) / ARCSECONDS;

export const obliquity = (t: number): number => meanObliquity(t) + nutationInObliquity(t);

/** From the ecliptic to the equator; with a negative angle from the equator to the ecliptic. */
export function turned({ longitude, latitude }: Place, angle: number): Place {
  const sine = Math.sin(angle);
  const cosine = Math.cos(angle);
  const height = Math.sin(latitude);
  const across = Math.cos(latitude) * Math.sin(longitude);
  return {
    longitude: Math.atan2(across * cosine - height * sine, Math.cos(latitude) * Math.cos(longitude)),
    latitude: Math.asin(cosine * height + sine * across),
  };
}

/** The longitude at which the ecliptic has a right ascension. */
export const eclipticAt = (rightAscension: number, angle: number): number =>
  Math.atan2(Math.sin(rightAscension), Math.cos(rightAscension) * Math.cos(angle));

/** A right ascension of J2000 and its declination, as they are counted from the mean equator of another time. */
export function precessed({ longitude, latitude }: Place, t: number): Place {
  const zeta = (2.650545 + t * (2306.083227 + t * (0.2988499 + t * (0.01801828 - 0.000005971 * t)))) / ARCSECONDS;
  const z = (-2.650545 + t * (2306.077181 + t * (1.0927348 + t * (0.01826837 - 0.000028596 * t)))) / ARCSECONDS;
  const theta =
    (t * (2004.191903 + t * (-0.4294934 + t * (-0.04182264 + t * (-0.000007089 - 0.0000001274 * t))))) / ARCSECONDS;
  const along = Math.cos(latitude) * Math.cos(longitude + zeta);
  return {
    longitude:
      z +
      Math.atan2(
        Math.cos(latitude) * Math.sin(longitude + zeta),
        Math.cos(theta) * along - Math.sin(theta) * Math.sin(latitude),
      ),
    latitude: Math.asin(Math.sin(theta) * along + Math.cos(theta) * Math.sin(latitude)),
  };
}

/** Where the equinox of J2000 has gone since: its longitude, or its right ascension. */
export function equinoxOfJ2000(t: number, isEcliptic: boolean): number {
  const onEquator = precessed({ longitude: 0, latitude: 0 }, t);
  return (isEcliptic ? turned(onEquator, -meanObliquity(t)) : onEquator).longitude;
}
