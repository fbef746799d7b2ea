import { html } from "hono/html";
import { OLDEST } from "#engines/bazi/index.ts";
import type { TaiyiChart } from "#engines/taiyi/index.ts";

/** The times of need of a year, or in 命法 the limits of a life. */
export function limitSentences({ limits, lunar, spirits }: TaiyiChart) {
  if (!limits) return [html`<p>农历${lunar.year}年：阳九在${spirits.阳九}宫，百六在${spirits.百六}宫。</p>`];
  const { age, stage, yangNine, hundredSix } = limits;
  const { qiNumber, qi, start, startAge, now, minor, isEdgeYear, isEdgeMonth } = hundredSix;
  const starts = {
    yangNine: `阳九：${yangNine.startAge}岁从${yangNine.start}宫起，次年移宫，此后每宫十年`,
    hundredSix: `百六：受气数${qiNumber}，受气干支${qi.getName()}，${startAge}岁从${start}宫起，次年移宫，此后每宫十年`,
  };
  // For the dead no limit runs any more.
  if (age > OLDEST) return [html`<p>${starts.yangNine}。</p>`, html`<p>${starts.hundredSix}。</p>`];
  return [
    html`<p>今年虚岁${age}，在${stage}。</p>`,
    html`<p>${starts.yangNine}，现在${yangNine.now}宫。</p>`,
    html`<p>${starts.hundredSix}，大限现在${now}宫，小限在${minor}宫。</p>`,
    isEdgeYear && html`<p>今年是一个大限的首年或末年。</p>`,
    isEdgeMonth && html`<p>这个月是小限的首月或末月。</p>`,
  ];
}

/** Old lore about the times of a life. What the books fear for the young, the grown and the old is told to nobody. */
export function loreOf({ limits }: TaiyiChart) {
  if (!limits || limits.age > OLDEST) return [];
  return [html`<h3>三限</h3><p>旧书论行限：“宫辰逢吉星吉、凶星凶，格局差者凶。”</p>`];
}
