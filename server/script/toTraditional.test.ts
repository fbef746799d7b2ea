import { expect, test } from "vitest";
import { toTraditional } from "./toTraditional.ts";

test.each([
  ["强弱算法：直线连接", "強弱算法：直線連接"],
  ["只有一个中气，实际可能更复杂", "只有一個中氣，實際可能更複雜"],
  ["子时背着太阳，昼夜循环", "子時背著太陽，晝夜循環"],
  ["天克地冲，克冲到日柱；生父母，克兄弟", "天剋地沖，剋沖到日柱；生父母，剋兄弟"],
  ["马克思诞辰纪念日，香港回归纪念日", "馬克思誕辰紀念日，香港回歸紀念日"],
  ["太阴湿土，风湿", "太陰濕土，風濕"],
  ["后天谷雨，宜理发，忌干活", "後天穀雨，宜理髮，忌幹活"],
])("%s", (simplified, traditional) => expect(toTraditional(simplified)).toBe(traditional));
