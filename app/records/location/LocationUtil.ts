import type { Fix } from "#app/platform/location.ts";
import { platform } from "#app/platform/platform.ts";

export interface Position {
  readonly latitude: number;
  readonly longitude: number;
}

const SECOND = 1000;
/** A remembered position that answers at once, and one that is better than none: age in milliseconds, metres. */
const recent = { age: 300 * SECOND, accuracy: 1000 };
const lastResort = { age: 86_400 * SECOND, accuracy: 5000 };
const TIME_LIMIT = 3 * SECOND;
const PAUSE_AFTER_GRANT = 800;

/** Where the user is. Whatever stands in the way, the answer is just nothing. */
export const LocationUtil = {
  /** The position on Chinese maps. A remembered one may come first; `onFreshLocation` is then told of the newer one. */
  async getCurrentRegeoLocation(onFreshLocation?: (position: Position) => void): Promise<Position | undefined> {
    const found = await LocationUtil.getCurrentLocation((fresh) => onFreshLocation?.(wgs84ToGcj02(fresh)));
    return found && wgs84ToGcj02(found);
  },

  async getCurrentLocation(onFreshLocation?: (position: Position) => void): Promise<Position | undefined> {
    const { location, clock } = platform;
    if (!(await location.granted())) {
      if (!(await location.request())) return undefined;
      await clock.wait(PAUSE_AFTER_GRANT);
    }
    if (!(await location.enabled())) return undefined;
    const fresh = location.current(TIME_LIMIT).catch(() => undefined);
    const remembered = await location.lastKnown().catch(() => undefined);
    if (isWithin(recent, remembered)) {
      void fresh.then((fix) => fix && onFreshLocation?.(fix));
      return remembered;
    }
    return (await fresh) ?? (isWithin(lastResort, remembered) ? remembered : undefined);
  },

  wgs84ToGcj02,
};

function isWithin(limit: { age: number; accuracy: number }, fix: Fix | undefined): boolean {
  if (!fix) return false;
  const age = platform.clock.now() - fix.time;
  return age >= 0 && age <= limit.age && fix.accuracy <= limit.accuracy;
}

const EARTH_RADIUS = 6378245;
const ECCENTRICITY_SQUARED = 0.006693421622965943;

/** Maps of China are shifted by up to a kilometre; positions elsewhere stay as they are. */
function wgs84ToGcj02({ latitude, longitude }: Position): Position {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271)
    return { latitude, longitude };
  const x = longitude - 105;
  const y = latitude - 35;
  const radians = (latitude * Math.PI) / 180;
  const flattening = 1 - ECCENTRICITY_SQUARED * Math.sin(radians) ** 2;
  const metresPerLatitude = ((EARTH_RADIUS * (1 - ECCENTRICITY_SQUARED)) / flattening ** 1.5) * (Math.PI / 180);
  const metresPerLongitude = (EARTH_RADIUS / Math.sqrt(flattening)) * Math.cos(radians) * (Math.PI / 180);
  return {
    latitude: latitude + northward(x, y) / metresPerLatitude,
    longitude: longitude + eastward(x, y) / metresPerLongitude,
  };
}

const wave = (value: number, ...heights: [height: number, times: number][]) =>
  (heights.reduce((sum, [height, times]) => sum + height * Math.sin(value * times * Math.PI), 0) * 2) / 3;

const northward = (x: number, y: number) =>
  -100 +
  2 * x +
  3 * y +
  0.2 * y * y +
  0.1 * x * y +
  0.2 * Math.sqrt(Math.abs(x)) +
  wave(x, [20, 6], [20, 2]) +
  wave(y, [20, 1], [40, 1 / 3], [160, 1 / 12], [320, 1 / 30]);

const eastward = (x: number, y: number) =>
  300 +
  x +
  2 * y +
  0.1 * x * x +
  0.1 * x * y +
  0.1 * Math.sqrt(Math.abs(x)) +
  wave(x, [20, 6], [20, 2], [20, 1], [40, 1 / 3], [150, 1 / 12], [300, 1 / 30]);
