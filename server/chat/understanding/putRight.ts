import { bare } from "./bare.ts";
import { isGrave } from "./danger.ts";
import { hear, topicsIn } from "./hear.ts";
import type { Understood } from "./Understood.ts";
import { namesOnlySomebody, spokenOf } from "./whoseMeant.ts";

/** 不是我爸 and 我不问房子了, but neither 又不是大病 nor 不是我不想学 */
const REFUSED =
  /(?<=^|[，,。！!？?…；;\s的了])(?:不是|我?(?:不是问|[不没]问|不说))[问说讲]?(?!我?不|我?[，,。！!？?…；;\s])(我?[^我问吗，,。！!？?…；;\s]{1,8}?)[了啦呀]?(?=[，,。！!？?…；;\s]|$)/g;
/** 你一直在讲房子，我问的是 */
const COMPLAINT = /^[你您].*[，,。！!？?…；;\s](?=我(?:问的是|是问))/s;
const BEFORE_MEANT = /^.*我(?:是|想|要)?问(?:的?是)?/s;

/** So likely the other words are about something by themselves. */
const CLEAR = 0.4;

/**
 * 签证，不是女朋友 after a quarrel with her: what is refused is what it was taken for. Only the other words count then, and
 * of the talk its time and whoever was not refused.
 */
export function putRight(text: string, last: Understood | undefined, open: Understood | undefined) {
  const before = last && ["题外", "自己"].includes(last.topic) ? last : open;
  if (!last || !before || isGrave(last)) return { text, last };
  const who = before.whose ?? before.who;
  const isThem = (refused: string) => who !== undefined && spokenOf(refused, undefined, {}).who === who;
  const isMeant = (refused: string) => isThem(refused) || topicsIn(hear(bare(refused)))[0] === before.topic;
  const refused = [...text.matchAll(REFUSED)].filter(([, each = ""]) => isMeant(each));
  const rest = refused.reduce((left, [found]) => left.replace(found, ""), text).replace(BEFORE_MEANT, "");
  // 不是我老公，是我弟 asks the same of him.
  if (refused.some(([, each = ""]) => isThem(each)) && namesOnlySomebody(bare(rest))) return { text: rest, last };
  const isClear = bare(rest) !== "" && Math.max(...hear(bare(rest)).topics.values()) >= CLEAR;
  if (refused.length === 0 || !isClear) return { text: text.replace(COMPLAINT, ""), last };
  const { matter, course, whose, who: _, ...kept } = before;
  return { text: rest, last: refused.some(([, each = ""]) => isThem(each)) ? kept : { ...kept, whose, who } };
}
