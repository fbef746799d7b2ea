import { luminaryOf } from "./luminaryOf.ts";
import type { Spot } from "./ZhengyuChart.ts";

/** Each dignity of a star with the palaces that give it. */
const palaces: Readonly<Record<string, string>> = {
  日: "垣午 庙午 旺巳戌 乐午辰 喜寅",
  月: "垣未 庙戌 旺酉 乐未 喜卯亥",
  水: "垣申巳 庙午 旺申巳子 乐申巳 喜辰 怒戌",
  金: "垣酉辰 旺午亥 乐酉辰 喜巳 怒寅",
  火: "垣卯戌 庙卯 旺丑 乐卯 喜申丑 怒酉",
  木: "垣寅亥 庙亥 旺未 乐寅亥 喜未 怒子",
  土: "垣丑子 庙丑子 旺辰卯 乐丑子 喜午 怒巳",
  计: "庙巳亥 旺卯寅戌 乐卯 喜子",
  罗: "庙午寅 旺卯 喜戌",
  孛: "庙未 旺巳寅 乐子酉 喜亥",
  炁: "庙申 旺丑亥 喜戌",
};

/** 殿 comes of the mansion, all others of the palace. */
export function dignitiesOf(star: string, { mansion, palace }: Pick<Spot, "mansion" | "palace">): string[] {
  const ofPalace = (palaces[star] ?? "").split(" ").filter((dignity) => dignity.includes(palace));
  return [...(luminaryOf(mansion) === star ? ["殿"] : []), ...ofPalace.map((dignity) => dignity.charAt(0))];
}
