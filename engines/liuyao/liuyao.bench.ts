import { bench } from "vitest";
import { liuyaoChart, liuyaoShenSha } from "./index.ts";

// Run it with `npx vitest bench --run --project node engines/liuyao`.

const pillars = { tianGan: [..."甲丙甲庚"], diZhi: [..."辰寅辰午"] };

bench("a chart and its shensha from names and pillars", () => {
  const cast = { originalHexagram: "山水蒙", changedHexagram: "山地剥", ...pillars };
  liuyaoChart(cast, "父母");
  liuyaoShenSha(cast);
});
