export { beijingDay, dtCalc, dtT } from "./deltaT.ts";
export { mLon, msaLon, msaLonT, msaLonT2, mv } from "./moon.ts";
export { calcShuo, shuoHigh, shuoLow } from "./newMoons.ts";
export { nutationLon2 } from "./nutation.ts";
export { luminariesAt } from "./sky/luminariesAt.ts";
export { calcQi, qiAccurate, qiAccurate2, qiHigh, qiLow } from "./solarTerms.ts";
export { eLon, ev, gxcSunLon, saLon, saLonT, saLonT2 } from "./sun.ts";
export { termDay, termMoment } from "./termsOfYears.ts";
