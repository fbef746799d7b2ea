import phrases from "../data/phrases.json" with { type: "json" };
import { type Found, filled, type Talk, wordingOf } from "../Talk.ts";

const WOMEN = /[女婆妻妈母奶姐妹媳]/;
const MEN = /[男丈爸父爷哥弟婿]|老公|公公|外公|儿子|孙子/;
const PARTNERS = /老公|丈夫|老婆|妻子|爱人|老伴|对象|[男女]朋?友/;

/** What is told from the chart of whom it is about. */
const PERSONAL = "事业 财富 学业 运势 太岁 五行 强弱 格局 性格 十神 神煞 紫微 生辰".split(" ");
/** Of love the own chart tells only what is one's own. */
const OF_LOVE = ["", "结婚", "脱单", "早晚", "婚数"];

/** Whether only the chart of somebody else could tell. A record that is not the member's may be that of whom they name. */
export function isOthers({ topic, matter = "", whose, person }: Talk): boolean {
  if (!whose) return false;
  if (topic === "感情") return person.isOwn && !PARTNERS.test(whose) && OF_LOVE.includes(matter);
  const mayBeTheirs = !person.isOwn && !(person.gender === 1 ? MEN : WOMEN).test(whose);
  return PERSONAL.includes(topic) && !mayBeTheirs;
}

/** 这要看老公自己的命盘 */
export const ofOthers = ({ whose = "", told }: Talk): Found => ({
  answer: filled(wordingOf(phrases.others, told), { "@": whose }),
  facts: [`问的是${whose}，这里没有${whose}的命盘`],
});
