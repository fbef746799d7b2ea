import { html } from "hono/html";
import { OLDEST } from "#engines/bazi/index.ts";
import type { TaiyiChart } from "#engines/taiyi/index.ts";

/** What the old books say of the middle of a life. What they say of the young and of the old is told to nobody. */
const OF_MIDDLE = "主妻子损伤，破耗癫狂，遭责刑罚";

/** The times of need of a year, or in 命法 the limits of a life. */
export function limitSentences({ limits, lunar, spirits }: TaiyiChart) {
  if (!limits) return [html`<p>农历${lunar.year}年：阳九在${spirits.阳九}宫，百六在${spirits.百六}宫。</p>`];
  const { age, stage, yangNine, hundredSix } = limits;
  const { qiNumber, qi, start, startAge, now, minor, isEdgeYear, isEdgeMonth } = hundredSix;
  const starts = {
    yangNine: `阳九：${yangNine.startAge}岁从${yangNine.start}宫起，十年移一宫`,
    hundredSix: `百六：受气数${qiNumber}，受气干支${qi.getName()}，${startAge}岁从${start}宫起`,
  };
  // For the dead no limit runs any more.
  if (age > OLDEST) return [html`<p>${starts.yangNine}。</p>`, html`<p>${starts.hundredSix}，十年移一宫。</p>`];
  return [
    html`<p>今年虚岁${age}，在${stage}。</p>`,
    html`<p>${starts.yangNine}，现在${yangNine.now}宫。</p>`,
    html`<p>${starts.hundredSix}，大限现在${now}宫，小限在${minor}宫。</p>`,
    isEdgeYear && html`<p>今年是一个大限的首年或末年。</p>`,
    isEdgeMonth && html`<p>这个月是小限的首月或末月。</p>`,
  ];
}

/** Old lore about a time of life, which is told of no person. */
export function loreOf({ limits }: TaiyiChart) {
  if (!limits || limits.age > OLDEST) return [];
  return [
    html`<h3>三限</h3><p>旧书论行限：“宫辰逢吉星吉、凶星凶，格局差者凶。”</p>`,
    limits.stage === "中限" && html`<p>旧书论中限：“${OF_MIDDLE}。”这是古人对这一段年岁的泛论，不是对您的论断。</p>`,
  ];
}
