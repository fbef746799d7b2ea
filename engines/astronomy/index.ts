export { beijingDay, dtCalc, dtT } from "./deltaT.ts";
export { mLon, msaLon, msaLonT, msaLonT2, mv } from "./moon.ts";
export { calcShuo, shuoHigh, shuoLow } from "./newMoons.ts";
export { nutationLon2 } from "./nutation.ts";
export {
  eclipticAt,
  equinoxOfJ2000,
  nearZero,
  obliquity,
  type Place,
  toDegrees,
  toRadians,
  turned,
} from "./sky/frames.ts";
export { ascendantAt, type Horizon, meridianAt } from "./sky/horizon.ts";
export { type Instant, instantAt, instantOf } from "./sky/instants.ts";
export { luminariesAt } from "./sky/luminariesAt.ts";
export { meanApogeeAt, meanNodeAt, trueApogeeAt, trueFallingNodeAt, trueRisingNodeAt } from "./sky/lunarOrbit.ts";
export { mansionStarsAt } from "./sky/mansionStars.ts";
export { type Luminary, placeOf } from "./sky/places.ts";
export type { Planet } from "./sky/planets.ts";
export { isSunUp, risesAfter } from "./sky/rises.ts";
export { calcQi, qiAccurate, qiAccurate2, qiHigh, qiLow } from "./solarTerms.ts";
export { eLon, ev, gxcSunLon, saLon, saLonT, saLonT2 } from "./sun.ts";
export { termDay, termMoment } from "./termsOfYears.ts";
