import { J2000 } from "#engines/civilCalendar/index.ts";
import { sb } from "./data/corrections.ts";
import { BEIJING, beijingDay, dtT } from "./deltaT.ts";
import { ASTRONOMY_RULES, type MeanEpochs, meanDay, unpackCorrections } from "./history.ts";
import { msaLonT, msaLonT2 } from "./moon.ts";

// New moons are named by the Moon's way ahead of the Sun, 2π each, counted from the one of 2000-01-06; moments and
// days count from J2000 in Beijing time.

const MEAN_MONTHS: MeanEpochs = [
  [1457698.231017, 29.53067166],
  [1546082.512234, 29.53085106],
  [1640640.7353, 29.5306],
  [1642472.151543, 29.53085439],
  [1683430.5093, 29.53086148],
  [1752148.041079, 29.53085097],
  [1807665.420323, 29.53059851],
  [1883618.1141, 29.5306],
  [1907360.7047, 29.5306],
  [1936596.2249, 29.5306],
  [1939135.6753, 29.5306],
];
/** 723 BC, 619: between them the almanacs made months of equal length. */
const MEAN_MONTHS_BEGIN = 1457684.231017;
const MEAN_MONTHS_END = 1947154;
/** The month that the almanac of the year −103 began a day after its mean new moon. */
const LATE_MONTH = 1683460;

const MONTH = 29.5306;
/** A day up to this many days early still finds its new moon. */
const MARGIN = 14;

let corrections: Int8Array | undefined;

/** The day of the new moon near day `d`, as the almanac of that time had it. */
export function calcShuo(d: number): number {
  const day = d + J2000;
  if (day >= MEAN_MONTHS_BEGIN && day < MEAN_MONTHS_END) {
    const first = meanDay(MEAN_MONTHS, day + MARGIN);
    return (first === LATE_MONTH ? first + 1 : first) - J2000;
  }

  const w = Math.floor((day + MARGIN - 2451551) / MONTH) * Math.PI * 2;
  if (day < MEAN_MONTHS_BEGIN || day >= ASTRONOMY_RULES) return Math.floor(shuoHigh(w) + 0.5);

  corrections ??= unpackCorrections(sb, 16586);
  return Math.floor(shuoLow(w) + 0.5) + (corrections[Math.floor((day - MEAN_MONTHS_END) / MONTH)] ?? 0);
}

/** The moment of a new moon by a short formula. */
export function shuoLow(w: number): number {
  const speed = 7771.37714500204;
  const t = (w + 1.08472) / speed;
  const early =
    (-0.0000331 * t * t +
      0.10976 * Math.cos(0.785 + 8328.6914 * t) +
      0.02224 * Math.cos(0.187 + 7214.0629 * t) -
      0.03342 * Math.cos(4.669 + 628.3076 * t)) /
      speed +
    (32 * (t + 1.8) * (t + 1.8) - 20) / 86400 / 36525;
  return (t - early) * 36525 + BEIJING;
}

/** The moment of a new moon, exact where midnight is so near that it decides the day. */
export function shuoHigh(w: number): number {
  const moment = beijingDay(msaLonT2(w) * 36525);
  const second = (moment + 0.5 - Math.floor(moment + 0.5)) * 86400;
  return second < 1800 || second > 84600 ? msaLonT(w) * 36525 - dtT(moment) + BEIJING : moment;
}
