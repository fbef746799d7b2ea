import { expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import type { Fix } from "#app/platform/location.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { LocationUtil } from "./LocationUtil.ts";

const now = fakePlatform().clock.now();
const fix = (latitude: number, secondsAgo: number, accuracy: number): Fix => ({
  latitude,
  longitude: 2,
  accuracy,
  time: now - secondsAgo * 1000,
});
const fresh = fix(50, 0, 10);

/** The latitude that is answered, and the fresher one that follows. */
const locate = async (remembered: Fix | undefined, found: Fix | undefined, granted = true) => {
  const location = {
    granted: async () => granted,
    request: async () => false,
    enabled: async () => true,
    lastKnown: async () => remembered,
    current: async () => found ?? Promise.reject(new Error("none in time")),
  };
  setPlatform(fakePlatform({ location }));
  let later: number | undefined;
  const answer = await LocationUtil.getCurrentRegeoLocation(({ latitude }) => {
    later = latitude;
  });
  await new Promise((resolve) => setTimeout(resolve));
  return [answer?.latitude, later];
};

test.each([
  ["a recent position at once, the new one later", fix(40, 200, 500), fresh, [40, 50]],
  ["the new position, when the remembered one is old", fix(40, 600, 500), fresh, [50, undefined]],
  ["the new position, when the remembered one lies in the future", fix(40, -60, 500), fresh, [50, undefined]],
  ["an old position rather than none", fix(40, 20 * 3600, 3000), undefined, [40, undefined]],
  ["none rather than a very old one", fix(40, 25 * 3600, 3000), undefined, [undefined, undefined]],
])("answers %s", async (_, remembered, found, expected) => {
  expect(await locate(remembered, found)).toEqual(expected);
});

test("answers nothing when the user refuses", async () => {
  expect(await locate(fresh, fresh, false)).toEqual([undefined, undefined]);
});

test("positions in China are those of Chinese maps, others stay", () => {
  const { latitude, longitude } = LocationUtil.wgs84ToGcj02({ latitude: 39.908, longitude: 116.397 });
  expect([latitude, longitude]).toEqual([expect.closeTo(39.909403, 6), expect.closeTo(116.403243, 6)]);
  const paris = { latitude: 48.85, longitude: 2.35 };
  expect(LocationUtil.wgs84ToGcj02(paris)).toEqual(paris);
});
