import type { StarName } from "./names.ts";

/** What people call the stars where there is room. */
export const FULL_NAMES: Readonly<Record<StarName, string>> = {
  日: "太阳",
  月: "月亮",
  水: "水星",
  金: "金星",
  火: "火星",
  木: "木星",
  土: "土星",
  计: "计都",
  罗: "罗睺",
  孛: "月孛",
  炁: "紫炁",
  华: "月华",
  天: "天王",
  海: "海王",
  冥: "冥王",
  顶: "天顶",
  升: "上升",
  福: "福点",
};
