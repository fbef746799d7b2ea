import terms from "../readings/data/terms.json" with { type: "json" };
import { type Found, ledBy } from "../readings/Talk.ts";
import { bare } from "./understanding/bare.ts";

/** Of these a birth has its own, and the chart tells more: 用神 */
const OWN = new Map(Object.entries(terms.own));
/** These only head a chart, or stand in the almanac. */
const OTHERS = new Map(Object.entries(terms.others));

const ASKS_MEANING =
  /^什么[是叫]|((?:又|到底|究竟)?是什么(?:东西|玩意儿?)?|是?什么意思|怎么理解|是?(?:干嘛|干什么|做什么)用?的)[啊呀呢]?$/g;
/** 大运和流年有什么区别 */
const DIFFERENCE = /^(.+?)[和跟与](.+?)(?:有|是|的|到底)*(?:什么)?(?:区别|不同|不一样|差别)/;

interface Meaning {
  readonly text: string;
  /** Whether there is nothing else to say. */
  readonly isAll: boolean;
}

/** What a term means, or two: 移徙是什么意思. To 移徙 alone that is the answer, too, but 用神 alone asks for one's own. */
export function meaningIn(question: string): Meaning | undefined {
  const text = bare(question);
  const [, ...both] = DIFFERENCE.exec(text) ?? [];
  const meanings = both.flatMap((term) => OTHERS.get(term) ?? OWN.get(term) ?? []);
  if (meanings.length === 2) return { text: meanings.join(""), isAll: true };
  const term = text.replace(ASKS_MEANING, "");
  const other = OTHERS.get(term.replace(/里?的/, ""));
  if (other) return { text: other, isAll: true };
  const own = term === text ? undefined : OWN.get(term);
  return own ? { text: own, isAll: false } : undefined;
}

/** What a term means goes before what it is for somebody. */
export function explained(meaning: string | undefined, found: Found): Found {
  if (!meaning) return found;
  const { rest = [], ...known } = ledBy(meaning, found);
  return { ...known, rest: rest.filter((text) => !text.includes(meaning.slice(0, -1))) };
}
