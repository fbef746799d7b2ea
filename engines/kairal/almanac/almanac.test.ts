/*
 * Checks the almanac's data for known days: gods and taboos from the tables, and officer, star,
 * mansion, fetus god and directions from index arithmetic. Most cases go from a solar date through
 * its lunar day to the pillars, while others start from a pillar's name. Results are compared as
 * text, so order and spelling count too.
 */
import { expect, test } from "vitest";
import { EarthBranch, FetusDay, God, HeavenStem, SixtyCycle, SolarDay, Taboo, TwelveStar } from "../index.ts";

const pillar = (name: string) => SixtyCycle.fromName(name);
/**
 * String calls each item's toString, so objects of the calendar and plain strings can be mixed.
 */
const texts = (items: unknown[]) => items.map(String).join(" ");

test("a day of the 寅 month shows the almanac's lists", () => {
  const day = new SolarDay(2024, 2, 10).getLunarDay();
  expect(`${day.getSixtyCycleDay()}`).toBe("甲辰年丙寅月甲辰日");
  expect(texts(day.getGods())).toBe("守日 天巫 福德 六仪 金堂 金匮 厌对 招摇 九空 九坎 九焦 复日");
  expect(texts(day.getRecommends())).toBe("祭祀 祈福 会亲友 裁衣 经络 开光");
  expect(texts(day.getAvoids())).toBe(
    "赴任 订盟 纳采 嫁娶 进人口 补垣 塞穴 开市 立券 交易 纳财 开仓 出货财 栽种 取渔 破土 安葬 启钻 乘船",
  );
});

test("the lists of an hour are found by its branch and the pillar of the day", () => {
  // The hour's stem 丙 plays no part in the lookup; 子 and the day pillar 乙丑 decide.
  expect(texts(Taboo.getHourRecommends(pillar("乙丑"), pillar("丙子")))).toBe("会亲友 见贵 订盟 交易 求财");
  expect(texts(Taboo.getHourAvoids(pillar("乙丑"), pillar("丙子")))).toBe("出行 嫁娶 移徙 修造 动土");
});

// These two are neighbours in God.names, so the test guards the border at which luck turns.
test("gods are good up to 解除 and baleful from 五虚 on", () => {
  expect(`${God.fromName("解除").getLuck()}${God.fromName("五虚").getLuck()}`).toBe("吉凶");
});

test.each([
  // date, month and day pillar, officer, star, mansion
  ["2024-2-4", "丙寅 戊戌", "成", "司命", "星"],
  ["2024-2-18", "丙寅 壬子", "开", "青龙", "虚"],
  ["2024-2-19", "丙寅 癸丑", "闭", "明堂", "危"],
  ["2024-2-20", "丙寅 甲寅", "建", "天刑", "室"],
  ["2024-12-26", "丙子 甲子", "建", "金匮", "奎"],
])("%s (%s) has the officer %s, the star %s and the mansion %s", (date, pillars, duty, star, mansion) => {
  // For 4 February the officer is 8 steps from 寅 to 戌, hence 成. The mansion is 10 + 8 × 0 − 7 × 10
  // = −60 for a Sunday, which folds by 28 to 24, 星.
  const day = new SolarDay(...(date.split("-").map(Number) as [number, number, number])).getLunarDay();
  const pillarDay = day.getSixtyCycleDay();
  expect(`${pillarDay.getMonth()} ${pillarDay.getSixtyCycle()}`).toBe(pillars);
  expect(`${pillarDay.getDuty()} ${pillarDay.getTwelveStar()} ${pillarDay.getTwentyEightStar()}`).toBe(
    `${duty} ${star} ${mansion}`,
  );
});

test("the mansions pass one by one, day after day", () => {
  const first = new SolarDay(2024, 1, 1);
  const mansionOf = (days: number) => first.next(days).getLunarDay().getSixtyCycleDay().getTwentyEightStar().index;
  // Sixty steps pass the end of the 28 mansions at least twice, and the remainder covers the turn
  // from 27 to 0. This ties the formula of weekday and branch to a plain daily count.
  for (let i = 0; i < 60; i++) expect(mansionOf(i + 1)).toBe((mansionOf(i) + 1) % 28);
});

test("the stars of the hours begin with 金匮 on a 子 day; half of them lie on the yellow path", () => {
  // For 子 the first star has index 0 + 2 × 8 = 16, which folds by twelve to 4, 金匮.
  const stars = EarthBranch.names.map((name) => TwelveStar.of(EarthBranch.fromName("子"), EarthBranch.fromName(name)));
  expect(texts(stars)).toBe("金匮 天德 白虎 玉堂 天牢 玄武 司命 勾陈 青龙 明堂 天刑 朱雀");
  expect(texts(stars.map((star) => star.getEcliptic().getName().charAt(0)))).toBe(
    "黄 黄 黑 黄 黑 黑 黄 黑 黄 黄 黑 黑",
  );
});

// The cases cover the special wordings: 门门, 碓磨碓 and 房床床 are contracted, another place beginning
// with 门 gains 占, and 正 is added outside before a direction of one character. 癸巳 has −9 in the
// table: negative means inside, and −9 folds by nine to 0, 北.
test.each([
  ["甲子", "占门碓 外东南"],
  ["丙寅", "厨灶炉 外正南"],
  ["庚午", "占碓磨 外正南"],
  ["己卯", "占大门 外正西"],
  ["庚辰", "碓磨栖 外正西"],
  ["癸巳", "占房床 房内北"],
  ["戊戌", "房床栖 房内中"],
  ["癸亥", "占房床 外东南"],
])("on %s the fetus god dwells at %s", (day, place) => {
  expect(new FetusDay(pillar(day)).getName()).toBe(place);
});

test("a pillar has its sound and Pengzu's warnings", () => {
  // Two pillars share a sound, so 丙寅, the third pillar, has the second sound and 癸亥, the sixtieth,
  // the thirtieth.
  expect(`${pillar("丙寅").getSound()} ${pillar("癸亥").getSound()}`).toBe("炉中火 大海水");
  expect(pillar("甲子").getPengZu().getName()).toBe("甲不开仓财物耗散 子不问卜自惹祸殃");
});

test("the helpful gods stand where the day's stem puts them", () => {
  const stem = HeavenStem.fromName("癸");
  expect(
    texts([
      stem.getJoyDirection(),
      stem.getWealthDirection(),
      stem.getMascotDirection(),
      stem.getYangDirection(),
      stem.getYinDirection(),
    ]),
  ).toBe("东南 南 西 东南 东");
});
