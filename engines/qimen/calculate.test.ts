/*
 * Checks the charts of 奇门 from a written moment to the finished plate. Some tests compare whole
 * charts or single ju with known ones, others lay every plate directly and test rules that must
 * hold on all of them. Helpers turn short Chinese descriptions into choices and print palaces as
 * compact text, so that an expected chart can be read like a drawn board. The remaining tests
 * cover the texts and judgements derived from a chart.
 */
import { expect, test } from "vitest";
import { readBirthTime } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { later, type WallTime } from "#engines/localTime/index.ts";
import {
  buildChuanRen,
  calculate,
  description,
  doorCondition,
  explainRequest,
  formatNianMing,
  growthOf,
  plateOf,
  type QijuChoice,
  type QiMenPalace,
  type QimenRules,
  starCondition,
} from "./index.ts";

/**
 * The baseline settings; a test passes in just the ones it changes.
 */
const rules: QimenRules = {
  qimenZiShiWeiMing: 1,
  qimenFeipanUseMiddleDoor: 1,
  qimenFeipanDirection: 1,
  qimenZhuanpanMiddlePalace: 1,
  qimenZhirunDays: 9,
  qimenZhuanpanAnganMethod: 1,
  qimenFeipanAnganMethod: 1,
  qimenYinpanAnganMethod: 1,
};
/**
 * The place in this list is the qijuType, so the order must stay.
 */
const methods = ["自定", "拆补", "阴盘", "置闰", "茅山"];
/**
 * Whatever does not name 飞盘 gets the rotating plate, which lets the tests of the ju leave the
 * plate out.
 */
const choiceOf = (text: string): QijuChoice => ({
  qijuType: methods.findIndex((method) => text.includes(method)) as QijuChoice["qijuType"],
  paipanMethod: text.includes("飞盘") ? 1 : 2,
});
const at = (clock: WallTime) => ({ clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false });
/**
 * The changed settings are spread last and so win over the baseline.
 */
const chartAt = (time: string, method: string, changed: Partial<QimenRules> = {}) =>
  calculate(at(readBirthTime(time, false)), choiceOf(method), { ...rules, ...changed });

/** 六合 柱 惊 乙/癸 己: god, star, door, sky over earth stems, hidden stem. */
const written = (palace: QiMenPalace) =>
  [
    palace.god,
    palace.star.slice(1),
    palace.door.slice(0, 1),
    `${palace.heavenLodgedStem}${palace.heavenStem}/${palace.earthLodgedStem}${palace.earthStem}`,
    palace.hiddenStem,
  ]
    .filter(Boolean)
    .join(" ");

test.each([
  [
    "2024-02-04 16:35 拆补 转盘",
    "阳遁八局 天辅 杜门",
    [
      ["六合 柱 惊 乙/癸 己", "白虎 心 开 丙/己 丁", "玄武 蓬 休 庚/丁辛 乙"],
      ["太阴 芮 死 丁辛/壬 戊", "/丁 庚", "九地 任 生 戊/乙 壬"],
      ["螣蛇 英 景 己/戊 癸", "值符 辅 杜 癸/庚 丙", "九天 冲 伤 壬/丙 辛"],
    ],
  ],
  [
    "2024-12-25 10:30 置闰 转盘",
    "阴遁一局 天禽 死门",
    [
      ["值符 芮 杜 癸乙/丁 壬", "九天 柱 景 辛/己 乙", "九地 心 死 壬/癸乙 丁"],
      ["螣蛇 英 伤 己/丙 癸", "/癸 辛", "玄武 蓬 惊 戊/辛 己"],
      ["太阴 辅 生 丁/庚 戊", "六合 冲 休 丙/戊 丙", "白虎 任 开 庚/壬 庚"],
    ],
  ],
  [
    "2025-08-01 10:30 阴盘 转盘",
    "阴遁八局 天辅 杜门",
    [
      ["螣蛇 冲 景 癸/壬 丁辛", "值符 辅 死 壬/乙 己", "九天 英 惊 乙/辛丁 庚"],
      ["太阴 任 杜 戊/癸 乙", "/辛", "九地 芮 开 辛丁/己 丙"],
      ["六合 蓬 伤 丙/戊 壬", "白虎 心 生 庚/丙 癸", "玄武 柱 休 己/庚 戊"],
    ],
  ],
  [
    "2024-07-10 10:30 拆补 飞盘",
    "阴遁五局 天辅 杜门",
    [
      ["九地 心 死 乙/己 癸未", "太阴 芮 惊 辛/癸 戊寅", "值符 辅 景 己/辛 丙子"],
      ["九天 禽 休 戊/庚 乙亥", "玄武 柱 伤 丙/戊 壬午", "白虎 英 中 癸/丙 庚辰"],
      ["六合 蓬 开 壬/丁 己卯", "螣蛇 冲 生 庚/壬 丁丑", "太常 任 杜 丁/乙 辛巳"],
    ],
  ],
])("%s", (moment, ju, palaces) => {
  // The first 16 characters of the title are the time, and the same title also names the method
  // and the plate.
  const chart = chartAt(moment.slice(0, 16), moment);
  expect(`${chart.juShu} ${chart.zhiFu} ${chart.zhiShi}`).toBe(ju);
  // The palaces are read in the order of the drawn board, with 4 9 2 on top, 3 5 7 in the middle
  // and 8 1 6 below. They are stored by number, hence the minus one.
  expect([4, 9, 2, 3, 5, 7, 8, 1, 6].map((number) => written(chart.palaces[number - 1] as QiMenPalace))).toEqual(
    palaces.flat(),
  );
});

/**
 * 9 ju, 2 directions, 60 hours and 2 kinds of plate make 2160 plates.
 */
const everyPlate = [1, 2, 3, 4, 5, 6, 7, 8, 9].flatMap((juNumber) =>
  [true, false].flatMap((isYangDun) =>
    SixtyCycle.names.flatMap((name) =>
      ([1, 2] as const).map((paipanMethod) => ({ juNumber, isYangDun, hour: SixtyCycle.fromName(name), paipanMethod })),
    ),
  ),
);

test("on every plate each star, door, god and stem stands once, and stars bring the stems of their homes", () => {
  // The nine stems that are laid out; 甲 is hidden and does not appear. Both sides are sorted, so
  // only the set and the number of stems count.
  const stems = [..."戊己庚辛壬癸丁丙乙"].sort().join("");
  for (const { hour, paipanMethod, ...ju } of everyPlate) {
    const { palaces, tianQinPalace } = plateOf(ju, hour, { paipanMethod, qijuType: 1 }, rules);
    // On the rotating plate the centre has no star, door or god of its own. Left in, its empty
    // texts would count as one more distinct value.
    const outer = paipanMethod === 2 ? palaces.filter(({ number }) => number !== 5) : palaces;
    const name = `${JSON.stringify(ju)} ${hour} ${paipanMethod}`;
    for (const layer of ["star", "door", "god", "earthGod"] as const)
      expect(new Set(outer.map((palace) => palace[layer])).size, `${name} ${layer}`).toBe(outer.length);
    // On the rotating plate eight palaces carry nine stems, so the lodged one has to be counted
    // in.
    const heaven = outer.map(({ heavenStem, heavenLodgedStem }) => heavenStem + heavenLodgedStem).join("");
    expect([...heaven].sort().join(""), name).toBe(stems);
    for (const { star, heavenStem, number, heavenLodgedStem } of outer) {
      // The stars are listed by home palace, 1 to 9, so the place of a star in this text is also
      // the index of its home: 冲 at index 2 belongs to palace 3.
      const home = palaces["蓬芮冲辅禽心柱任英".indexOf(star.charAt(1))];
      expect(heavenStem, name).toBe(home?.earthStem);
      // The stem of the centre travels with 天禽, so it is found in that palace and in no other, and
      // never on a flying plate.
      expect(heavenLodgedStem !== "", name).toBe(paipanMethod === 2 && number === tianQinPalace);
    }
  }
});

test("in 阳一局 at 甲子 everything is at home", () => {
  const hour = SixtyCycle.fromName("甲子");
  const { palaces, ...plate } = plateOf(
    { juNumber: 1, isYangDun: true },
    hour,
    { paipanMethod: 2, qijuType: 1 },
    rules,
  );
  expect(plate).toMatchObject({ zhiFu: "天蓬", zhiShi: "休门", tianQinPalace: 2 });
  // The gap of two spaces is palace 5, which is empty on the rotating plate.
  expect(palaces.map(({ star, door }) => (star + door).replace(/[天门]/g, "")).join(" ")).toBe(
    "蓬休 芮死 冲伤 辅杜  心开 柱惊 任生 英景",
  );
  // With every star at home, the stems of heaven repeat those of the earth. The centre is left out
  // because it has no stem of heaven here.
  expect(palaces.filter((palace) => palace.number !== 5 && palace.heavenStem !== palace.earthStem)).toEqual([]);
});

// The pairs of rows sit on either side of a boundary. 拆补 turns at the minute of the term, 茅山
// counts its days from that same minute, and 置闰 turns with the day at 23:00. With 阴盘 the sum is
// reduced by nines, so 18 and 9 both give the ninth ju.
test.each([
  ["2024-02-04 16:00", "拆补", "阳遁三局"],
  // 夏至 begins at 04:51.
  ["2024-06-21 04:30", "拆补", "阳遁三局"],
  ["2024-06-21 05:30", "拆补", "阴遁三局"],
  ["1949-10-01 15:00", "拆补", "阴遁七局"],
  // 立夏 begins at 19:48:42.
  ["2026-05-05 19:48", "拆补", "阳遁五局"],
  // 立春 begins at 16:27; the middle yuan five days later.
  ["2024-02-09 16:26", "茅山", "阳遁八局"],
  ["2024-02-09 16:27", "茅山", "阳遁五局"],
  ["2024-02-19 12:00", "茅山", "阳遁二局"],
  // 辰 5, the first day of the first month, 戌 11: the sum is 18.
  ["2024-02-10 20:00", "阴盘", "阳遁九局"],
  // From 23:00 it is the second, and 子 1.
  ["2024-02-10 23:30", "阴盘", "阳遁九局"],
  ["2024-08-07 22:59", "置闰", "阴遁五局"],
  ["2024-08-07 23:00", "置闰", "阴遁八局"],
])("%s by %s is %s", (moment, method, ju) => expect(chartAt(moment, method).juShu).toBe(ju));

test("year, month and ju change in the same minute", () => {
  const [before, after] = ["19:48", "19:49"].map((minute) => chartAt(`2026-05-05 ${minute}`, "拆补"));
  // The term begins at 19:48:42 but is stated as 19:49, the first full minute that belongs to it.
  // A chart for 19:48 must therefore still have the old month and term.
  expect([before?.pillars[1], before?.currentTerm.name, before?.nextTerm.time]).toMatchObject([
    { index: SixtyCycle.fromName("壬辰").index },
    "谷雨",
    { hour: 19, minute: 49 },
  ]);
  expect([String(after?.pillars[1]), after?.currentTerm.name]).toEqual(["癸巳", "立夏"]);
});

test("far west the sun gives another hour, and the terms stay", () => {
  // 87.62° lies some 32 degrees west of the meridian of the zone, which puts the sun more than two
  // hours behind the clock. The hour falls back to 未, before 16:27, yet 立春 has begun and the ju
  // must not fall back with it.
  const birth = { ...at(readBirthTime("2024-02-04 16:35", false)), longitude: 87.62, trueSolarTime: true };
  const { pillars, juShu } = calculate(birth, choiceOf("拆补"), rules);
  expect([String(pillars[3]), juShu]).toEqual(["己未", "阳遁八局"]);
});

/** The days at noon on which the term of 置闰 changes, and those on which one begins anew. */
function blocksOf(first: string, days: number, qimenZhirunDays: number) {
  const start = readBirthTime(first, false);
  const ju = Array.from({ length: days }, (_, day) => {
    // Steps of whole days keep the clock at noon, far from the change of day at 23:00.
    const clock = later(start, day * 86_400_000);
    const chart = calculate(at(clock), choiceOf("置闰"), { ...rules, qimenZhirunDays });
    return { date: `${clock.year}-${clock.month}-${clock.day}`, juShu: chart.juShu, day: chart.pillars[2].index };
  });
  // A block is 15 days and starts where the day's index is a multiple of 15: 甲子, 己卯, 甲午 or 己酉.
  const heads = ju.flatMap(({ day }, place) => (day % 15 === 0 ? [place] : []));
  // The ju on the first day of each yuan stand for the block. One cut off by the end of the range
  // leaves a blank in this text and cannot equal a full one.
  const block = (place: number) => [0, 5, 10].map((yuan) => ju[place + yuan]?.juShu).join();
  // A block that reads like the one before it repeats its term. The first 15 days have no full
  // block before them to compare with.
  return {
    ju,
    repeated: heads.filter((place) => place >= 15 && block(place) === block(place - 15)).map((p) => ju[p]?.date),
  };
}

test("置闰 never changes inside a yuan, and repeats only 芒种 and 大雪", () => {
  const { ju, repeated } = blocksOf("1990-01-01 12:00", 50 * 365, 9);
  // A yuan is five days long and begins at an index divisible by 5, so on the other days the ju
  // must equal that of the day before.
  const broken = ju.filter(({ day, juShu }, place) => place > 0 && day % 5 !== 0 && juShu !== ju[place - 1]?.juShu);
  expect(broken).toEqual([]);
  // Without this the check of the months below would also pass on an empty list.
  expect(repeated.length).toBeGreaterThan(15);
  expect(repeated.filter((date) => !/-(6|12)-/.test(date ?? ""))).toEqual([]);
  expect(repeated.filter((date) => /^20(2[4-9]|3[0-3])/.test(date ?? ""))).toEqual([
    "2024-12-11",
    "2027-12-11",
    "2030-12-10",
    "2033-12-9",
  ]);
  // One day less in the limit moves the repeat of 2033 from December to June.
  expect(blocksOf("2031-01-01 12:00", 1200, 8).repeated).toEqual(["2033-6-12"]);
});

test("hours later a chart has the next day's pillar", () => {
  const clock = readBirthTime("2024-02-04 18:35", false);
  // 18:35 and six hours make 00:35, so the day's pillar and the lunar day both move on by one.
  const { pillars, lunarDate } = calculate(at(clock), choiceOf("拆补"), rules, 6);
  expect([String(pillars[2]), lunarDate]).toEqual(["己亥", "2023年腊月廿六 子时"]);
});

const plateAt = (isYangDun: boolean, juNumber: number, hour: string, paipanMethod: 1 | 2, changed = {}) =>
  plateOf({ isYangDun, juNumber }, SixtyCycle.fromName(hour), { paipanMethod, qijuType: 1 }, { ...rules, ...changed });
/**
 * Palaces 1 to 9 in a row; a dash keeps the place of an empty one.
 */
const column = ({ palaces }: { palaces: readonly QiMenPalace[] }, layer: "door" | "hiddenStem") =>
  palaces.map((palace) => palace[layer].replace("门", "") || "-").join(" ");

// Methods 1 and 4 differ here in palace 2 alone: 4 also shows the centre's 戊 there, where the
// centre lodges.
test.each([
  // The hour's stem stands at the door on duty already, so it goes to the centre.
  [1, "甲子", 1, "癸 丁 丙 乙 戊 己 庚 辛 壬"],
  [1, "甲子", 4, "癸 丁戊 丙 乙 戊 己 庚 辛 壬"],
  [8, "庚申", 3, "癸 庚 辛丁 乙 - 壬 戊 己 丙"],
])("in 阳遁%i局 at %s method %i hides %s", (ju, hour, qimenZhuanpanAnganMethod, hidden) =>
  expect(column(plateAt(true, ju, hour, 2, { qimenZhuanpanAnganMethod }), "hiddenStem")).toBe(hidden),
);

test("without a door of its own the centre of a flying plate is passed over", () => {
  const none = { qimenFeipanUseMiddleDoor: 0 };
  expect(column(plateAt(true, 8, "庚申", 1, none), "door")).toBe("杜 开 惊 生 - 景 休 死 伤");
  expect(column(plateAt(true, 8, "乙卯", 1, none), "door")).toBe("伤 杜 开 惊 - 生 景 休 死");
  // In 阳遁一局 the decade of 甲辰 belongs to 壬, which stands in the centre. Its door is on duty there,
  // and without 中门 that duty passes to 死门 of palace 2.
  expect(["中门", "死门"]).toEqual([plateAt(true, 1, "甲辰", 1).zhiShi, plateAt(true, 1, "甲辰", 1, none).zhiShi]);
});

test("穿壬 puts the general of the month over the hour", () => {
  // At 23:30 the day is already 甲子 and the hour 子. Under 冬至 heaven is one branch ahead, so 丑
  // stands over 子. By night 甲 has its noble at 未, which comes to lie over seat 6; from there the
  // nobles run backward, and seat 0 gets the seventh, 空.
  const ring = buildChuanRen(chartAt("2023-12-31 23:30", "拆补"));
  expect(ring[0]).toEqual({ branch: "子", heavenBranch: "丑", general: "大吉", noble: "空", officer: "建" });
  expect(ring[6]).toMatchObject({ heavenBranch: "未", noble: "贵" });
});

// The year changes at 立春, so January 1984 still counts as 1983. The number tells apart years that
// share a pillar, such as 1984 and 2044.
test.each([
  ["1984-01-20", "癸亥(1983)"],
  ["1984-02-05", "甲子(1984)"],
  ["2044-06-15", "甲子(2044)"],
])("somebody born on %s has the year %s", (date, year) =>
  expect(formatNianMing(readBirthTime(`${date} 12:00`, false))).toBe(year),
);

test("a chart is described by its method and its ju", () => {
  const birth = at(readBirthTime("2024-02-04 16:35", false));
  // Code 23 means the third ju of 阴遁.
  expect(description(birth, { qijuType: 0, paipanMethod: 1, juShuCode: 23 }, rules)).toBe("自定飞盘-阴三");
  expect(description(birth, choiceOf("拆补"), rules)).toBe("拆补转盘-阳八");
  // The calendar begins after the block of this day.
  expect(description(at(readBirthTime("0001-01-05 00:00", false)), choiceOf("置闰"), rules)).toBe("置闰转盘");
});

test("a palace is asked about with everything in it, the lodgers too", () => {
  const chart = chartAt("2024-02-04 16:35", "拆补");
  const { alone, inChart } = explainRequest(chart.palaces[2] as QiMenPalace, chart, 3);
  expect(alone).toMatchObject({ palace: ["震三宫"], star: ["天芮星", "天禽星"], heavenStem: ["辛", "丁"] });
  // 庚申 has index 56, so its decade begins at 50, 甲寅.
  expect(inChart.globalContext).toMatchObject({ hourGanZhi: "庚申", xunShou: "甲寅", juShu: "阳遁八局" });
});

test("stems, stars and doors fare as their palace and the month have it", () => {
  const month = SixtyCycle.fromName("丙寅");
  // Palace 4 spans 辰 and 巳, so a stem has two stages there: 丙 is 官 in 巳 and 冠 in 辰.
  expect(["癸", "丙"].map((stem) => growthOf(stem, 4))).toEqual(["刑胎养", "官冠"]);
  // 伤门 is wood and overcomes the earth of palace 2, hence 迫; 寅 is a wood month, hence 旺.
  expect([doorCondition("伤门", 2, month), doorCondition("开门", 7, month)]).toEqual(["迫,月旺", "旺,月囚"]);
  // Metal feeds water: 天蓬 lives from 乾, and feeds 寅.
  expect([starCondition("天蓬", 6, month), starCondition("天芮", 2, month)]).toEqual(["废,月旺", "相,月囚"]);
});
