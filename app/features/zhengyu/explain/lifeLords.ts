import { luminaryOf, type ZhengyuChart } from "#engines/zhengyu/index.ts";

const SEASONS = "冬冬春春春夏夏夏秋秋秋冬";

/** What the explanation of the life's lords is asked for by: 水夏,月水度,木月度. */
export function lifeLordsOf({ pillars, life, governors, stars }: ZhengyuChart): string {
  const [, month, day] = pillars;
  const element = day.getHeavenStem().getElement().getName();
  const season = SEASONS.charAt(month.getEarthBranch().index);
  const { star, mansion } = governors[life.palace];
  const lord = luminaryOf(life.mansion);
  const place = stars.find(({ name }) => name === lord)?.mansion ?? life.mansion;
  return `${element}${season},${star}${luminaryOf(mansion)}度,${lord}${luminaryOf(place)}度`;
}
