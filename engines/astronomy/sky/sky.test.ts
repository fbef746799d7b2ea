/*
 * Checks the sky functions against known longitudes and hours, and against geometry that must hold
 * whatever the numbers. Some tests set one function against another: the ascendant must have no
 * height above the horizon, and the nodes and apogee must lie where latitude and distance of the
 * Moon say that it passes them. The rest compare with fixed values, within the digits given to
 * `toBeCloseTo`.
 */
import { expect, test } from "vitest";
import { wallTime } from "#engines/localTime/index.ts";
import {
  ascendantAt,
  instantAt,
  instantOf,
  luminariesAt,
  mansionStarsAt,
  meridianAt,
  nearZero,
  obliquity,
  placeOf,
  risesAfter,
  toDegrees,
  toRadians,
  trueApogeeAt,
  trueFallingNodeAt,
  trueRisingNodeAt,
  turned,
} from "../index.ts";
import { moonDistance, moonLatitude } from "./moonPlace.ts";

test.each([
  ["2001-05-20 10:30", { 日: 59.148, 月: 21.913, 水: 81.334, 金: 14.974, 火: 268.6, 木: 77.689, 土: 63.659 }],
  ["2025-08-01 10:30", { 日: 129.122, 月: 214.494, 水: 128.923, 金: 91.087, 火: 176.365, 木: 101.735, 土: 1.636 }],
])("the luminaries of %s in Beijing", (time, longitudes) => {
  const found = luminariesAt(wallTime(time));
  for (const [name, longitude] of Object.entries(longitudes)) {
    // Two digits allow less than 0.005°, which is 18 arcseconds.
    expect(found[name as keyof typeof found], name).toBeCloseTo(longitude, 2);
  }
});

test("a point rises on the eastern horizon, at every hour and latitude", () => {
  for (let latitude = -90; latitude <= 90; latitude += 2.5) {
    for (let hour = 0; hour < 24; hour++) {
      const [instant, horizon] = [instantAt(9000 + hour / 24), { longitude: 116.4, latitude }];
      const found = { longitude: ascendantAt(instant, horizon), latitude: 0 };
      const place = turned(found, obliquity(instant.t));
      const hourAngle = meridianAt(instant, horizon) - place.longitude;
      const north = toRadians(latitude);
      const height =
        Math.sin(north) * Math.sin(place.latitude) + Math.cos(north) * Math.cos(place.latitude) * Math.cos(hourAngle);
      expect(Math.abs(height), `${latitude} ${hour}`).toBeLessThan(1e-9);
      // A height of zero would also fit the setting point; a sine that is not positive puts the
      // point east of the meridian.
      expect(Math.sin(hourAngle), `${latitude} ${hour}`).toBeLessThan(1e-9);
    }
  }
});

test("the Moon itself stands at a node when it passes the ecliptic, and at its apogee when it is farthest", () => {
  const hour = 1 / 36525 / 24;
  const degree = toRadians(1);
  let passages = 0;
  // Sixty days by the hour, a little over two rounds of some 27 days, hence two passages of each
  // of the three kinds.
  for (let i = 1; i < 24 * 60; i++) {
    const t = 0.014 + i * hour;
    const [before, now] = [moonLatitude(t - hour), moonLatitude(t)];
    const isFarthest = moonDistance(t) > Math.max(moonDistance(t - hour), moonDistance(t + hour));
    const find = isFarthest ? trueApogeeAt : now > before ? trueRisingNodeAt : trueFallingNodeAt;
    // The finder was chosen by whether the latitude grows, but it counts only in an hour in which
    // the latitude changes sign.
    if (!isFarthest && before > 0 === now > 0) continue;
    passages++;
    // The longitudes may be whole turns apart. The Moon goes about half a degree an hour, so a
    // degree leaves room for the hourly steps.
    expect(Math.abs(nearZero(find(t).longitude - placeOf("月", t).longitude)), `${i}`).toBeLessThan(degree);
  }
  expect(passages).toBe(6);
});

test("the stars of the mansions go round in 25,800 years", () => {
  const starts = (year: number) => mansionStarsAt((year - 2000) / 100).map((place) => toDegrees(place.longitude));
  expect(starts(2000)[15]).toBeCloseTo(203.84, 2);
  // A plain difference will do, as none of these stars passes 0° between 1500 and 2100. Expected
  // are 600 / 25,772 of a turn, about 8.4°, within half a degree.
  const moved = starts(2100).map((start, i) => start - (starts(1500)[i] as number));
  for (const degrees of moved) expect(degrees).toBeCloseTo((600 / 25_772) * 360, 0);
});

test.each([
  ["Beijing in May", "2001-05-20 00:00", 116.4, 39.9, [4.92, 19.44], [3.53, 16.31]],
  ["polar night", "2001-12-21 00:00", 20, 75, [], []],
  ["polar day", "2001-06-21 00:00", 20, 75, [], []],
])("Sun and Moon rise and set: %s", (_, midnight, longitude, latitude, sun, moon) => {
  const horizon = { longitude, latitude };
  const start = instantOf(wallTime(midnight));
  const found = risesAfter("日", start, horizon);
  // A Sun that stays up or down all day has neither rise nor set, so both polar cases leave an
  // empty list.
  expect([found.rise, found.set].filter((hour) => hour !== undefined)).toEqual(
    sun.map((hour) => expect.closeTo(hour, 1)),
  );
  if (moon.length) {
    const { rise = 0, set = 0 } = risesAfter("月", start, horizon);
    expect([rise, set]).toEqual(moon.map((hour) => expect.closeTo(hour, 1)));
  }
});
