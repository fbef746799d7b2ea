import { t } from "#app/core/i18n/t.ts";
import { FULL_NAMES, type HouseName, type Star, type ZhengyuChart } from "#engines/zhengyu/index.ts";
import { aroundHouse, ruledBy } from "./houses.ts";

/** 命宫 stays as it is, 相貌 becomes 相貌宫. */
export const houseTitle = (house: HouseName): string =>
  house.endsWith("宫") ? t(house) : t("@house宫", { house: t(house) });

/** Who stands in a house, opposite of it and in its trines, as HTML; a star that is explained itself is left out. */
export function neighboursOf(chart: ZhengyuChart, stars: readonly Star[], house: HouseName, explained?: Star): string {
  const { opposite, trines } = aroundHouse(house);
  const line = (label: string, houses: readonly HouseName[]) => {
    const there = stars.filter((star) => star !== explained && houses.includes(star.house));
    return there.length ? `${label}：${there.map((star) => describe(chart, star)).join("、")}` : "";
  };
  const lines = [line(t("同宫见"), [house]), line(t("对宫见"), [opposite]), line(t("三方宫见"), trines)].filter(
    Boolean,
  );
  return lines.length ? `<p>${lines.join("<br/>")}</p>` : "";
}

/** 火星_逆（男女宫、官禄宫） */
function describe(chart: ZhengyuChart, { name, motion }: Star): string {
  const houses = ruledBy(chart, name).map(houseTitle).join("、");
  return `${t(FULL_NAMES[name])}${motion && `_${t(motion)}`}${houses && `（${houses}）`}`;
}
