import type { ColorKey } from "#app/core/theme/colors.ts";
import { elementOfStar } from "#engines/zhengyu/index.ts";

const colors: Readonly<Record<string, ColorKey>> = {
  日: "zhengyuSun",
  月: "zhengyuMoon",
  水: "wuxingWater",
  金: "wuxingMetal",
  火: "wuxingFire",
  木: "wuxingWood",
  土: "wuxingEarth",
};

/** Sun and Moon have their own, all others that of their element; points of the horizon have none. */
export const colorOfStar = (star: string): ColorKey => colors[elementOfStar(star)] ?? "textPrimary";
