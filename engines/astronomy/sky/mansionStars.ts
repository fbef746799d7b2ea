import { ARCSECONDS } from "../arcseconds.ts";
import { nutationLon2 } from "../nutation.ts";
import { saLon } from "../sun.ts";
import { meanObliquity, type Place, precessed, toRadians, turned } from "./frames.ts";

type StarRow = readonly [rightAscension: number, declination: number, motion: number, motionNorth: number];

/** Where the star of each mansion stood in 2000, in degrees, and how it moves, in thousandths of an arcsecond a year. */
const STARS: readonly StarRow[] = [
  [3.308958, 15.183616, 1.98, -9.28], // 壁 γ Peg
  [14.301783, 23.41776, -43.72, -46.06], // 奎 η And
  [28.659789, 20.8083, 98.74, -110.41], // 娄 β Ari
  [40.862966, 27.707145, 2.06, -10.37], // 胃 35 Ari
  [56.218848, 24.113448, 21.55, -44.92], // 昴 17 Tau
  [67.153888, 19.180521, 106.19, -37.84], // 毕 ε Tau
  [83.784491, 9.934163, -0.34, -2.94], // 觜 λ Ori
  [85.189687, -1.942579, 3.19, 2.03], // 参 ζ Ori
  [95.739964, 22.51385, 56.39, -110.03], // 井 μ Gem
  [127.898873, 18.094421, -60.85, -56.14], // 鬼 θ Cnc
  [129.414198, 5.703799, -70.19, -7.9], // 柳 δ Hya
  [141.896882, -8.658683, -15.23, 34.37], // 星 α Hya
  [147.86951, -14.84655, 18.88, -21.85], // 张 υ¹ Hya
  [164.944787, -18.299097, -462.26, 129.49], // 翼 α Crt
  [183.951949, -17.541984, -158.61, 21.86], // 轸 γ Crv
  [201.298352, -11.161319, -42.35, -30.67], // 角 α Vir
  [213.223921, -10.274044, 7.25, 139.88], // 亢 κ Vir
  [222.719905, -16.04161, -105.68, -68.4], // 氐 α² Lib
  [239.713003, -26.114043, -11.42, -26.83], // 房 π Sco
  [245.297177, -25.592752, -10.6, -16.28], // 心 σ Sco
  [252.967662, -38.047327, -10.58, -22.06], // 尾 μ¹ Sco
  [271.452186, -30.42365, -53.92, -180.9], // 箕 γ Sgr
  [281.413971, -26.990779, 50.61, 1.22], // 斗 φ Sgr
  [305.252692, -14.781401, 44.92, 7.38], // 牛 β Cap
  [311.918885, -9.49569, 33.98, -34.77], // 女 ε Aqr
  [322.88967, -5.571156, 18.77, -8.21], // 虚 β Aqr
  [331.445983, -0.319849, 18.25, -9.39], // 危 α Aqr
  [346.190071, 15.205368, 61.1, -42.56], // 室 α Peg
];

/** By place in the list: the stars from which an older school measures these three mansions. */
const OLDER_STARS: Readonly<Record<number, StarRow>> = {
  1: [11.834959, 24.267377, -101.17, -81.77], // 奎 ζ And
  6: [83.705158, 9.489585, 0.27, -2.26], // 觜 φ¹ Ori
  7: [83.001665, -0.299093, 0.64, -0.69], // 参 δ Ori
};

const ABERRATION = 20.4955 / ARCSECONDS;

/** Where the stars seem to stand from which the 28 mansions are measured, from 壁 on: on the ecliptic of the time, in radians. */
export function mansionStarsAt(t: number, older = false): Place[] {
  const toEcliptic = -meanObliquity(t);
  const sun = saLon(t, 5);
  const nutation = nutationLon2(t);
  return STARS.map((star, mansion) => {
    const { longitude, latitude } = turned(
      precessed(movedOn((older && OLDER_STARS[mansion]) || star, 100 * t), t),
      toEcliptic,
    );
    return {
      longitude: longitude - (ABERRATION * Math.cos(sun - longitude)) / Math.cos(latitude) + nutation,
      latitude: latitude - ABERRATION * Math.sin(latitude) * Math.sin(sun - longitude),
    };
  });
}

function movedOn([rightAscension, declination, motion, motionNorth]: StarRow, years: number): Place {
  const latitude = toRadians(declination);
  const moved = years / 1000 / ARCSECONDS;
  return {
    longitude: toRadians(rightAscension) + (motion * moved) / Math.cos(latitude),
    latitude: latitude + motionNorth * moved,
  };
}
