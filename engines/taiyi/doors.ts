import { at, modulo } from "#engines/modulo.ts";
import { taiyiNumber } from "./eyes.ts";
import { EIGHT, numbered, type Palace } from "./palaces.ts";
import type { TaiyiChart } from "./taiyiChart.ts";

/** What stands in one of the eight palaces: 午 开 旺 天蓬 太乙. */
export interface TaiyiDoor {
  readonly palace: Palace;
  readonly door: string;
  readonly state: string;
  readonly star: string;
  readonly god: string;
}

const DOORS = "开休生伤杜景死惊";
const STATES = "旺相胎没死囚休废";
const STARS = ["天蓬", "天芮", "天冲", "天辅", "天禽", "天心", "天柱", "天任", "天英"];
export const GODS = ["太乙", "摄提", "轩辕", "招摇", "天符", "青龙", "咸池", "太阴", "天乙"];

/** The eight doors from 午 on. The one on duty is 旺, and the states go on from it. */
export function doorsOf(chart: TaiyiChart): TaiyiDoor[] {
  const { accumulation, pillars, method } = chart;
  const onDuty = Math.ceil((modulo(accumulation, 240) || 120) / 30) - 1;
  // With double hours the doors move on from 太乙 by one palace each.
  const moved = method.panStyle === 3 ? modulo(accumulation, 30) - 1 : 0;
  const start = EIGHT.indexOf(taiyiNumber(chart)) + moved;
  const stem = pillars[0].index % 10;
  // 甲 1, 乙 9, 丙 8, 丁 7, then from 戊 on upwards again.
  const firstStar = stem < 4 ? 10 - stem : stem - 3;
  return EIGHT.map((_, i) => {
    const number = at(EIGHT, 4 + i);
    const place = modulo(4 + i - start, 8);
    return {
      palace: numbered(number),
      door: DOORS.charAt((onDuty + place) % 8),
      state: STATES.charAt(place),
      star: at(STARS, number - firstStar),
      god: at(GODS, number + 2 - accumulation),
    };
  });
}
