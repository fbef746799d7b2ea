import { J2000 } from "#engines/civilCalendar/index.ts";
import { qb } from "./data/corrections.ts";
import { BEIJING, beijingDay, dtT } from "./deltaT.ts";
import { ASTRONOMY_RULES, type MeanEpochs, meanDay, unpackCorrections } from "./history.ts";
import { saLonT, saLonT2 } from "./sun.ts";

// Terms are named by the Sun's longitude, counted without end from the March equinox of 1999; moments and days count
// from J2000 in Beijing time.

const MEAN_TERMS: MeanEpochs = [
  [1640650.479938, 15.218425],
  [1642476.703182, 15.21874996],
  [1683430.515601, 15.218750011],
  [1752157.640664, 15.218749978],
  [1807675.003759, 15.218620279],
  [1883627.765182, 15.218612292],
  [1907369.1281, 15.218449176],
  [1936603.140413, 15.218425],
  [1939145.52418, 15.218466998],
  [1947180.7983, 15.218524844],
  [1964362.041824, 15.218533526],
  [1987372.340971, 15.218513908],
  [1999653.819126, 15.218530782],
  [2007445.469786, 15.218535181],
  [2021324.917146, 15.218526248],
  [2047257.232342, 15.218519654],
  [2070282.898213, 15.218425],
  [2073204.87285, 15.218515221],
  [2080144.500926, 15.218530782],
  [2086703.688963, 15.218523776],
  [2110033.182763, 15.218425],
  [2111190.300888, 15.218425],
  [2113731.271005, 15.218515671],
  [2120670.840263, 15.218425],
  [2123973.309063, 15.218425],
  [2125068.997336, 15.218477932],
  [2136026.312633, 15.218472436],
  [2156099.495538, 15.218425],
  [2159021.324663, 15.218425],
  [2162308.575254, 15.218461742],
  [2178485.706538, 15.218425],
  [2178759.662849, 15.218445786],
  [2185334.0208, 15.218425],
  [2187525.481425, 15.218425],
  [2188621.191481, 15.218437494],
];
/** 222 BC, 1645: between them the almanacs put the terms at equal distances. */
const MEAN_TERMS_BEGIN = 1640643.479938;
const MEAN_TERMS_END = 2322140.76;

const YEAR = 365.2422;
const STEP = Math.PI / 12;
/** A day up to this many days early still finds its term. */
const MARGIN = 7;

let corrections: Int8Array | undefined;

/** The day of the solar term near day `d`, as the almanac of that time had it. */
export function calcQi(d: number): number {
  const day = d + J2000;
  if (day >= MEAN_TERMS_BEGIN && day < MEAN_TERMS_END) return meanDay(MEAN_TERMS, day + MARGIN) - J2000;

  const w = Math.floor(((day + MARGIN - 2451259) / YEAR) * 24) * STEP;
  if (day < MEAN_TERMS_BEGIN || day >= ASTRONOMY_RULES) return Math.floor(qiHigh(w) + 0.5);

  corrections ??= unpackCorrections(qb, 7544);
  return Math.floor(qiLow(w) + 0.5) + (corrections[Math.floor(((day - MEAN_TERMS_END) / YEAR) * 24)] ?? 0);
}

/** The moment of a term by a short formula. */
export function qiLow(w: number): number {
  const speed = 628.3319653318;
  let t = (w - 4.895062166) / speed;
  t -=
    (53 * t * t + 334116 * Math.cos(4.67 + 628.307585 * t) + 2061 * Math.cos(2.678 + 628.3076 * t) * t) / speed / 1e7;
  const longitude =
    48950621.66 +
    6283319653.318 * t +
    53 * t * t +
    334166 * Math.cos(4.669257 + 628.307585 * t) +
    3489 * Math.cos(4.6261 + 1256.61517 * t) +
    2060.6 * Math.cos(2.67823 + 628.307585 * t) * t -
    994 -
    834 * Math.sin(2.1824 - 33.75705 * t);
  t -= (longitude / 1e7 - w) / 628.332 + (32 * (t + 1.8) * (t + 1.8) - 20) / 86400 / 36525;
  return t * 36525 + BEIJING;
}

/** The moment of a term, exact where midnight is so near that it decides the day. */
export function qiHigh(w: number): number {
  const moment = beijingDay(saLonT2(w) * 36525);
  const second = (moment + 0.5 - Math.floor(moment + 0.5)) * 86400;
  return second < 1200 || second > 85200 ? saLonT(w) * 36525 - dtT(moment) + BEIJING : moment;
}

/** The exact moment of a term. */
export function qiAccurate(w: number): number {
  return beijingDay(saLonT(w) * 36525);
}

/** The exact moment of the term nearest to day `d`. */
export function qiAccurate2(d: number): number {
  const term = Math.floor(((d + 293) / YEAR) * 24);
  const moment = qiAccurate(term * STEP);
  if (moment - d > 5) return qiAccurate((term - 1) * STEP);
  if (moment - d < -5) return qiAccurate((term + 1) * STEP);
  return moment;
}
