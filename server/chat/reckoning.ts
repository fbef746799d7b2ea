import { matterOf } from "../readings/matters.ts";
import { list } from "./inMarkdown.ts";
import { asksWhy } from "./understanding/asksWhy.ts";
import { labelOf } from "./understanding/signs.ts";
import type { Heard } from "./understanding/Understood.ts";

/** What a birth is judged to be. Whoever knows the art asks how that came about, and may judge otherwise. */
const JUDGED = ["五行", "五行/用神", "五行/忌神", "五行/缺不缺", "五行/多不多", "强弱", "格局", "格局/是不是"];
const GROUNDS = /为什么|凭什么|依据|道理|怎么(?:算|来的|定的|取的|得的|看出)/;
const isJudged = (heard: Heard): boolean => JUDGED.includes(labelOf(heard));

/** 领导骂我 and then 为什么 asks for no reckoning: that answer was advice. */
export const wantsReckoning = (heard: Heard): boolean =>
  (isJudged(heard) && GROUNDS.test(heard.question)) ||
  (asksWhy(heard.question) && (heard.time !== undefined || !matterOf(heard)?.any));

/** The steps by which an answer came about. */
export const reckoning = (steps: readonly string[], heard: Heard): string =>
  [
    "是这样推算出来的：",
    list(steps),
    ...(isJudged(heard) ? ["看法不一样，可以在命盘的“信息”里自己改强弱、喜忌和格局，我照着说。"] : []),
  ].join("\n\n");
