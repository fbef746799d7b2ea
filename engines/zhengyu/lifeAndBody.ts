/*
 * Finds the degrees of life and body by carrying the Sun or Moon over whole palaces, unless the
 * rules take the ascendant or the Moon as it stands. Differences between double hours serve as the
 * count of palaces.
 */
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { type Frame, fromPalaces, spotAt, toPalaces } from "./frame.ts";
import type { Spot, ZhengyuChart } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** Hours as their branches count, 子 being 0. */
const [RABBIT, ROOSTER] = [3, 9] as const;
/**
 * 23:00 to 0:59 gives 0 and 5:00 to 6:59 gives 3; without a time the given branch holds.
 */
const hourOf = (time: WallTime | undefined, without: number) => (time ? Math.floor((time.hour + 1) / 2) % 12 : without);

type Hours = Pick<ZhengyuChart, "pillars" | "rises">;

interface Risen extends Hours {
  readonly sun: number;
  /** With 赤道地平上升宫 that of the equator. */
  readonly ascendant: number;
}

/** A degree in another palace, after the same share of it. */
const movedOn = (frame: Frame, longitude: number, palaces: number): Spot =>
  spotAt(frame, fromPalaces(frame, toPalaces(frame, longitude) + palaces));

const palaceOf = (frame: Frame, longitude: number) => Math.floor(toPalaces(frame, longitude));

/** 立命 */
export function lifeOf({ pillars, rises, sun, ascendant }: Risen, frame: Frame, rules: ZhengyuRules): Spot {
  const { liming, zwMingGong } = rules;
  if (liming === 2 || liming === 4) return spotAt(frame, ascendant);
  const sunPalace = palaceOf(frame, sun);
  if (liming === 3) return movedOn(frame, sun, palaceOf(frame, ascendant) - sunPalace);
  // Reached only with 立命 0 or 1, so a fixed palace has no effect on the ascendant rules above.
  if (zwMingGong !== 12) return movedOn(frame, sun, zwMingGong - sunPalace);
  const hour = pillars[3].index % 12;
  return movedOn(frame, sun, hour - (liming === 0 ? hourOf(rises.sunrise, RABBIT) : RABBIT));
}

/** 安身 */
export function bodyOf(moon: number, { pillars, rises }: Hours, frame: Frame, { anshen }: ZhengyuRules): Spot {
  if (anshen === 0) return spotAt(frame, moon);
  // In the order of 安身 1, 2 and 3, hence the index less one below.
  const goals = [ROOSTER, hourOf(rises.moonrise, ROOSTER), hourOf(rises.sunset, ROOSTER)];
  return movedOn(frame, moon, modulo((goals[anshen - 1] as number) - (pillars[3].index % 12), 12));
}
