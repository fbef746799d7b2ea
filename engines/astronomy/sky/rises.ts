import { nearZero, obliquity, toRadians, turned } from "./frames.ts";
import { type Horizon, heightOf, meridianAt } from "./horizon.ts";
import { type Instant, instantAt } from "./instants.ts";
import { moonDistance } from "./moonPlace.ts";
import { placeOf } from "./places.ts";

/** How high the middle of the Sun stands when its upper edge is on the horizon, which the air lifts. */
const SUN_ON_HORIZON = toRadians(-50 / 60);
const LIFTED_BY_AIR = toRadians(34 / 60);
/** Kilometres: how much lower the Moon stands for us than for the Earth's centre, less the half of its disc. */
const MOON_LOWERED = 0.7275 * 6378.1366;

/** How high the middle of a luminary stands when its upper edge touches the horizon. */
const onHorizon = (luminary: "日" | "月", t: number) =>
  luminary === "日" ? SUN_ON_HORIZON : MOON_LOWERED / moonDistance(t, 8) - LIFTED_BY_AIR;

const onEquator = (luminary: "日" | "月", t: number) => turned(placeOf(luminary, t), obliquity(t));

export const isSunUp = (instant: Instant, horizon: Horizon): boolean =>
  heightOf(onEquator("日", instant.t), meridianAt(instant, horizon), toRadians(horizon.latitude)) > SUN_ON_HORIZON;

/** Longer than the Moon takes from one rise to the next, where it rises every day. */
const HOURS = 26;
const STEPS_AN_HOUR = 12;
const TURN_AN_HOUR = (2 * Math.PI * 1.0027378119) / 24;

/** How many hours after a moment a luminary first rises and first sets over a place, if it does so within 26. */
export function risesAfter(luminary: "日" | "月", { day }: Instant, horizon: Horizon) {
  // Within a day its way among the stars is all but a parabola, so three places tell the others.
  const instants = [0, 0.5, 1].map((share) => instantAt(day + (share * HOURS) / 24));
  const places = instants.map(({ t }) => onEquator(luminary, t));
  const start = places[0]?.longitude ?? 0;
  const longitude = parabola(places.map((place) => nearZero(place.longitude - start)));
  const latitude = parabola(places.map((place) => place.latitude));
  const least = parabola(instants.map(({ t }) => onHorizon(luminary, t)));
  const meridian = meridianAt(instantAt(day), horizon) - start;
  const north = toRadians(horizon.latitude);
  const clearance = (hour: number) => {
    const share = hour / HOURS;
    const place = { longitude: longitude(share), latitude: latitude(share) };
    return heightOf(place, meridian + TURN_AN_HOUR * hour, north) - least(share);
  };

  const found: { rise?: number; set?: number } = {};
  let before = clearance(0);
  for (let step = 1; step <= HOURS * STEPS_AN_HOUR; step++) {
    const after = clearance(step / STEPS_AN_HOUR);
    if (before > 0 !== after > 0) {
      found[after > 0 ? "rise" : "set"] ??= (step - after / (after - before)) / STEPS_AN_HOUR;
    }
    before = after;
  }
  return found;
}

/** Through three values, for 0, ½ and 1. */
const parabola =
  ([a = 0, b = 0, c = 0]: readonly number[]) =>
  (share: number) =>
    a + share * (4 * b - 3 * a - c + 2 * share * (a + c - 2 * b));
