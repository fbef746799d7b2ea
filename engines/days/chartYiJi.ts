import { SixtyCycle } from "#engines/kairal/index.ts";
import type { DiscoverDayYiJi } from "./getDayInfo.ts";
import type { DiscoverArchivePillars } from "./relations.ts";

const words = (text: string) => text.split(" ");

/** What each ten god favours, and the god that it controls. */
const GODS: Readonly<Record<string, readonly [words: readonly string[], controls: string]>> = {
  比肩: [words("交友 叙旧 打球 慢跑"), "偏财"],
  劫财: [words("牌局 饮酒 玩游戏 恶作剧"), "正财"],
  食神: [words("品尝美食 下厨 唱歌 郊游"), "七杀"],
  伤官: [words("演讲 探索 手作 美发 观影"), "正官"],
  偏财: [words("约会 表白 追求 桃花 旅行"), "偏印"],
  正财: [words("理财 购物 料理家事 栽种"), "正印"],
  七杀: [words("锻炼 断舍离 大扫除 迁居"), "比肩"],
  正官: [words("就职 开会 协商 策划"), "劫财"],
  偏印: [words("深思 瑜伽 按摩 内涵"), "食神"],
  正印: [words("阅读 反思 休养 孝敬长辈"), "伤官"],
};

/** Children are told nothing of these. */
const FOR_ADULTS = words("牌局 饮酒 约会 表白 追求 桃花 理财 就职 开会");

/** No day speaks against these. */
export const NEVER_JI = words("孝敬长辈");

type Born = Pick<DiscoverArchivePillars, "dayPillar" | "stage">;

/** Whether days speak of an activity to somebody. */
export const isToldTo = (stage: Born["stage"], word: string) => stage !== "child" || !FOR_ADULTS.includes(word);

/** What a day suits for somebody, by the day of the birth. */
export const chartYiJi = (born: Born, day: number) => pillarYiJi(born, SixtyCycle.ofDay(day));

/** The same of any time, by the gods that its stem and branch are to them. */
export function pillarYiJi({ dayPillar, stage }: Born, pillar: SixtyCycle): DiscoverDayYiJi {
  if (stage === "over") return { yi: [], ji: [] };
  const self = SixtyCycle.fromName(dayPillar).getHeavenStem();
  const stems = [pillar.getHeavenStem(), pillar.getEarthBranch().getHideHeavenStemMain()];
  const gods = new Set(stems.map((stem) => self.getTenStar(stem).getName()));
  const wordsOf = (god: string) => GODS[god]?.[0].filter((word) => isToldTo(stage, word)) ?? [];
  const yi = [...gods].flatMap(wordsOf);
  const ji = [...gods].flatMap((god) => wordsOf(GODS[god]?.[1] ?? "")).filter((word) => !NEVER_JI.includes(word));
  return { yi: yi.filter((word) => !ji.includes(word)), ji: ji.filter((word) => !yi.includes(word)) };
}
