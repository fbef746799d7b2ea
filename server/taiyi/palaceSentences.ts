import { html } from "hono/html";
import { HOUSES, type Palace, type Spirit, spiritsIn, type TaiyiChart, type TaiyiPlate } from "#engines/taiyi/index.ts";

/** How those are found of whom the old book says nothing else. */
const FOUND: Readonly<Partial<Record<Spirit, string>>> = {
  太岁: "所记的年、月、日、时或分的地支",
  合神: "太岁的六合",
  计神: "随局数逆行十二支，阳遁从寅起，阴遁从申起",
  定目: "与文昌的距离，等于太岁与合神的距离",
  民基: "随积数顺行十二支，从戌起，每数一支",
  地乙: "随积数移宫，从巽起，三数一宫",
  飞符: "随积数移宫，从巽起，三数一宫，所行次序与地乙不同",
  主参: "主大的宫数乘以三，取其个位",
  客参: "客大的宫数乘以三，取其个位",
  定大: "定算的个位所指的宫，逢整十看十位",
  定参: "定大的宫数乘以三，取其个位",
};

/** What stands in a palace. */
export function palaceSentences(palace: Palace, chart: TaiyiChart, { doors }: TaiyiPlate) {
  const spirits = spiritsIn(palace, chart);
  const house = palace === "中" ? undefined : HOUSES[palace];
  const door = doors.find((each) => each.palace === palace);
  return [
    house && html`<p>${palace}宫之神为${house[0]}，分野${house[1]}。</p>`,
    // Some of these gods have names of spirits who stand elsewhere.
    door && html`<p>${door.door}门（${door.state}），九星为${door.star}，九宫贵神为${door.god}。</p>`,
    html`<p>${spirits.length > 0 ? `宫中有${spirits.join("、")}。` : "宫中没有星神。"}</p>`,
    ...spirits.map((spirit) => FOUND[spirit] && html`<p>${spirit}：${FOUND[spirit]}。</p>`),
  ];
}
