/*
 * Reads whole almanac pages as text and compares them with expected ones, then tries the edges:
 * the turn of the 子 hour, the day on which a month begins, and the first and last dates.
 */
import { expect, test } from "vitest";
import { buildSnapshot } from "./buildSnapshot.ts";

const at = (year: number, month: number, day: number, hour = 12, minute = 0) => ({
  ...{ year, month, day, hour, minute },
  second: 0,
});

/** A page as somebody reads it. */
function read(time: ReturnType<typeof at>) {
  // Lucky hours are shown by charAt(1), the branch of the hour's pillar: 甲子 becomes 子.
  const { lunarLabel, zodiacYearLabel, ganZhiLine, yi, ji, directionCells, almanacRows, ...rest } = buildSnapshot(time);
  return {
    header: `${lunarLabel}${zodiacYearLabel}${ganZhiLine}`,
    yi: yi.join(" "),
    ji: ji.join(" "),
    directions: directionCells.map(({ label, lines }) => `${label}${lines}`).join(" "),
    rows: almanacRows.map((row) => row.map(({ label, lines }) => `${label} ${lines.join(" ")}`)),
    luckyHours: rest.hourFortunes.flatMap(({ name, isLucky }) => (isLucky ? name.charAt(1) : [])).join(" "),
    holidays: rest.holidays.map(({ name, daysFromToday }) => `${name} ${daysFromToday}`),
  };
}

test("the new year's day of 2024", () =>
  expect(read(at(2024, 2, 10))).toEqual({
    header: "正月初一【龙年】甲辰年 丙寅月 甲辰日 庚午时",
    yi: "祭祀 祈福 会亲友 裁衣 经络 开光",
    ji: "赴任 订盟 纳采 嫁娶 进人口 补垣 塞穴 开市 立券 交易 纳财 开仓 出货财 栽种 取渔 破土 安葬 启钻 乘船",
    directions: "喜神东北 财神东北 福神东南 阳贵西南 阴贵东北",
    rows: [
      ["黄道吉日 满日", "冲煞 龙日冲(甲戌)狗", "五行 覆灯火"],
      ["二十八宿 氐", "彭祖百忌 甲不开仓财物耗散 辰不哭泣必主重丧", "值日神 金匮"],
      ["吉神 守日 天巫 福德 六仪 金堂 金匮", "今日胎神 占门栖 房内东", "凶煞 厌对 招摇 九空 九坎 九焦 复日"],
      ["月名 孟春", "物候 立春 二候 蛰虫始振", "月相 新月"],
    ],
    luckyHours: "寅 辰 巳 申 酉 亥",
    holidays: ["元旦 -40", "春节 0", "清明节 54", "劳动节 81"],
  }));

// 午 lies on the yellow path of a 子 day, yet it clashes with the day and so is missing from the
// lucky hours.
test("a day on which nothing is advised", () =>
  expect(read(at(2026, 6, 19))).toEqual({
    header: "五月初五【马年】丙午年 甲午月 甲子日 庚午时",
    yi: "",
    ji: "诸事不宜",
    directions: "喜神东北 财神东北 福神东南 阳贵西南 阴贵东北",
    rows: [
      ["黄道吉日 破日", "冲煞 鼠日冲(甲午)马", "五行 海中金"],
      ["二十八宿 鬼", "彭祖百忌 甲不开仓财物耗散 子不问卜自惹祸殃", "值日神 金匮"],
      ["吉神 天恩 六仪 解神 金匮", "今日胎神 占门碓 外东南", "凶煞 月破 大耗 灾煞 天火 厌对 招摇 五虚"],
      ["月名 仲夏", "物候 芒种 三候 反舌无声", "月相 蛾眉月"],
    ],
    luckyHours: "子 丑 卯 申 酉",
    holidays: ["劳动节 -49", "端午节 0", "中秋节 98", "国庆节 104"],
  }));

test("the 子 hour is that of the past night until 23:00, then that of the coming one", () => {
  const firstHour = (hour: number, minute: number) => {
    const { hourFortunes, selectedHourIndex } = buildSnapshot(at(2026, 6, 19, hour, minute));
    return [selectedHourIndex, hourFortunes[0]?.name];
  };
  // The day is 甲子, and its first hour is 甲子 too. At 23:00 the first hour is taken from the next
  // day, 乙丑, and is 丙子, while the marked index falls from 11 back to 0.
  expect([firstHour(0, 30), firstHour(1, 0), firstHour(22, 59), firstHour(23, 0)]).toEqual([
    [0, "甲子"],
    [1, "甲子"],
    [11, "甲子"],
    [0, "丙子"],
  ]);
});

test.each([
  ["before the term", 12, { timeText: "16:27:07", monthGanZhi: "丙寅", isUpcoming: true }],
  ["after it", 18, { timeText: "16:27:07", monthGanZhi: "乙丑", isUpcoming: false }],
])("a day that opens a month says what lies on the other side: %s", (_, hour, hint) => {
  // 立春 falls at 16:27:07 on this day: noon still lies in 乙丑 and looks ahead to 丙寅, 18:00 looks
  // back.
  expect(buildSnapshot(at(2024, 2, 4, hour)).monthTransitionHint).toEqual(hint);
  expect(buildSnapshot(at(2024, 2, 5, hour)).monthTransitionHint).toBeUndefined();
});

test("the calendar's first and last days can be read", () => {
  expect(buildSnapshot(at(1, 1, 5)).lunarLabel).toBe("十一月廿二");
  // At 23:00 the first hour needs the pillar of the following day, which is reached by a step in
  // the cycle and not by a date in 2100.
  expect(buildSnapshot(at(2099, 12, 31, 23)).lunarLabel).toBe("十一月二十");
});
