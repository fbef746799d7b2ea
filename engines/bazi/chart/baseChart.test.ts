/*
 * Follows a birth from the clock to its moment, its four pillars and its base chart, and then to
 * the relations that a later pillar has with it. The early tests read times as text, and most
 * later ones start from named pillars, so that they depend on no calendar. Expected values are
 * mostly joined into strings, which makes the order of pillars, tags and shensha part of what is
 * checked.
 */
import { describe, expect, test } from "vitest";
import type { WallTime } from "#engines/localTime/index.ts";
import { birthChart } from "../birth/birthChart.ts";
import { type Birth, birthMoment, clockOffset } from "../birth/birthMoment.ts";
import { fourPillars, pillarsNamed } from "../birth/fourPillars.ts";
import { readBirthTime } from "../birth/readBirthTime.ts";
import { XipanRelationUtil } from "../relations/XipanRelationUtil.ts";
import { baseChart } from "./baseChart.ts";
import { shenshaOf } from "./shensha.ts";

const at = (text: string): WallTime => readBirthTime(text, false);
/**
 * With 1 for the first rule 23:30 already belongs to the next day, with 0 still to the old one.
 * With 1 for the second the year begins at 立春, with 2 at the lunar new year.
 */
const usual = { ziShiWeiMing: 1, xinNianQiShi: 1 };
/**
 * The names stand in the order year, month, day, hour, which is also what the places 0 to 3 mean
 * below.
 */
const named = (pillars: string) => pillarsNamed(pillars.split(" "));

describe("the moment of a birth", () => {
  // A summer when China's clocks were an hour ahead, so that each correction shows up separately
  // in the cases that change one field.
  const hangzhou: Birth = {
    clock: at("1988-07-01 12:00"),
    zone: "Asia/Shanghai",
    longitude: 120.21,
    summerTime: true,
    trueSolarTime: true,
  };

  // By the sun, 12:00 loses the hour of summer time, gains not quite a minute for 0.21° east of
  // 120° and loses about four for the equation of time: 10:57. At 87.6° the 32.4° to the west take
  // off some 130 minutes instead, which leaves 8:46.
  test.each([
    ["the clock alone", { summerTime: false, trueSolarTime: false }, 12, 0],
    ["without summer time", { trueSolarTime: false }, 11, 0],
    ["by the sun", {}, 10, 57],
    ["by the sun, the clock being without summer time already", { summerTime: false }, 11, 57],
    ["by the sun of an unknown place", { longitude: undefined }, 11, 0],
    ["in the west of the zone", { longitude: 87.6 }, 8, 46],
    ["in the time of each town's own sun", { clock: at("1888-07-01 12:00"), longitude: 87.6 }, 12, 0],
  ])("%s", (_, changes, hour, minute) => {
    expect(birthMoment({ ...hangzhou, ...changes })).toMatchObject({ hour, minute });
  });

  test("a clock in summer is nine hours ahead", () => {
    // The offset is in minutes: 9 × 60 with summer time, 8 × 60 without.
    expect(clockOffset(hangzhou)).toBe(540);
    expect(clockOffset({ ...hangzhou, summerTime: false })).toBe(480);
  });
});

// The first two rows are a minute apart and lie on either side of 立春, which turns year and month
// together. At 23:30 the hour is 甲子 under both day rules, because its stem follows the next day: 己
// begins with 甲子, while 戊 would begin with 壬子. The last two rows show that the day rule can also
// decide the lunar year, on the eve of the new year.
test.each([
  ["2024-02-04 16:26", {}, "癸卯 乙丑 戊戌 庚申"],
  ["2024-02-04 16:27", {}, "甲辰 丙寅 戊戌 庚申"],
  ["2024-02-04 23:30", {}, "甲辰 丙寅 己亥 甲子"],
  ["2024-02-04 23:30", { ziShiWeiMing: 0 }, "甲辰 丙寅 戊戌 甲子"],
  ["2024-02-05 12:00", { xinNianQiShi: 2 }, "癸卯 丙寅 己亥 庚午"],
  ["2024-02-09 23:30", { xinNianQiShi: 2 }, "甲辰 丙寅 甲辰 甲子"],
  ["2024-02-09 23:30", { xinNianQiShi: 2, ziShiWeiMing: 0 }, "癸卯 丙寅 癸卯 甲子"],
])("%s with %o is %s", (time, rules, pillars) => {
  expect(fourPillars(at(time), { ...usual, ...rules }).join(" ")).toBe(pillars);
});

// In Beijing 立春 fell at 16:27 that day. 04:00 in New York is 17:00 there, and 19:00 in Sydney, on
// summer time, is 16:00.
test.each([
  ["Hangzhou after it, though not yet by the sun", "2024-02-04 16:35", "Asia/Shanghai", 120.21, "甲辰 丙寅 戊戌 庚申"],
  ["New York after it", "2024-02-04 04:00", "America/New_York", -74, "甲辰 丙寅 戊戌 甲寅"],
  ["Sydney before it", "2024-02-04 19:00", "Australia/Sydney", 151.2, "癸卯 乙丑 戊戌 辛酉"],
])("立春 is one instant for the whole world: in %s", (_, clock, zone, longitude, pillars) => {
  const birth = { clock: at(clock), zone, longitude, summerTime: true, trueSolarTime: true };
  expect(birthChart(birth, usual).pillars.join(" ")).toBe(pillars);
});

test("pillars given in place of a time keep their year some hours later, whenever years begin", () => {
  const pillars = named("甲辰 丙寅 己亥 庚午");
  const place = { zone: "Asia/Chongqing", summerTime: true, trueSolarTime: false };
  const later = birthChart({ clock: at("2024-02-05 12:00"), ...place, pillars }, { ...usual, xinNianQiShi: 2 }, 2);
  expect(later.pillars.join(" ")).toBe("甲辰 丙寅 己亥 辛未");
});

test("the base chart of a man born on 2024-02-10 at noon", () => {
  // Whatever the chart holds besides its columns is gathered in `relations`, so the exact
  // comparison at the end also fails on a field that nobody expected.
  const { zhuList, ...relations } = baseChart(fourPillars(at("2024-02-10 12:00"), usual), 0);
  // Reads one field across the four columns. A field that is itself a list comes out joined by
  // commas, so spaces still part the pillars.
  const row = (key: keyof (typeof zhuList)[number]) => zhuList.map((column) => column[key]).join(" ");
  // The two rows are joined without a space: 庚辰 in the middle is the stem of the hour followed by
  // the branch of the year.
  expect(row("tianGan") + row("diZhi")).toBe("甲 丙 甲 庚辰 寅 辰 午");
  // The day stem would be 比肩 to itself; its column names the man instead.
  expect(row("zhuXing")).toBe("比肩 食神 元男 七杀");
  expect(row("xingYun")).toBe("衰 临官 衰 死");
  // Here each stem is measured on its own branch, above it was the day stem on all four: 丙 on 寅 is
  // 长生, where 甲 on 寅 is 临官.
  expect(row("ziZuo")).toBe("衰 长生 衰 沐浴");
  // 甲辰 has index 40, so its void branches start at 10 − 2 × 4 = 2, which is 寅. 丙寅 and 庚午 are in
  // the first decade and start at 10, 戌.
  expect(row("kongWang")).toBe("寅卯 戌亥 寅卯 戌亥");
  expect(row("naYin")).toBe("覆灯火 炉中火 覆灯火 路旁土");
  expect(row("cangGanShiShen")).toBe("偏财,劫财,正印 比肩,食神,偏财 偏财,劫财,正印 伤官,正财");
  // The reading goes by the pillar's own stem, not by the day's: the main stem of 寅 is 偏印 to 丙,
  // though it is 比肩 to the day stem 甲 in the row before.
  expect(row("yiZhuLunMing")).toBe("甲辰坐偏财 丙寅坐偏印 甲辰坐偏财 庚午坐正官");
  // 甲辰 stands in both year and day, yet gives one tag with both places. A pair may have several
  // tags, as 寅午 does.
  expect(relations).toEqual({
    tianGanBenMing: ["甲庚冲", "丙庚克"],
    diZhiBenMing: ["寅辰拱会", "辰辰自刑", "寅午半合", "寅午暗合"],
    zhuBenMing: [
      { name: "甲辰盖头", indexList: [0, 2] },
      { name: "庚午截脚", indexList: [3] },
    ],
  });
});

// Each row lists the tags of stems, of branches and of whole pillars; an empty text means that
// there are none.
test.each([
  ["辛巳 癸巳 癸未 丁巳", "丁辛克 丁癸冲", "巳未拱会 巳未见丁暗会", "辛巳截脚 癸巳盖头 癸未截脚"],
  ["甲子 丙寅 戊辰 壬戌", "甲戊克 丙壬冲 戊壬克", "子辰半合 寅辰拱会 寅戌拱合 辰戌冲", "戊辰壬戌天克地冲 壬戌截脚"],
  // Pairs of a group stand as they do in it.
  ["甲子 壬申 癸亥 乙卯", "", "申子半合 子卯刑 申亥害 卯申暗合 亥卯半合", ""],
])("the pillars %s are told apart by their tags", (pillars, stems, branches, whole) => {
  const { tianGanBenMing, diZhiBenMing, zhuBenMing } = baseChart(named(pillars), 0);
  expect([tianGanBenMing, diZhiBenMing, zhuBenMing.map(({ name }) => name)].map((tags) => tags.join(" "))).toEqual([
    stems,
    branches,
    whole,
  ]);
});

test("a birth has each relation once, however many pillars take part", () => {
  // 甲 stands in year and day and 午 in day and hour, but no tag is repeated. The match ignores the
  // columns, while the lists of tags must agree in full.
  expect(baseChart(named("甲子 己丑 甲午 庚午"), 1)).toMatchObject({
    tianGanBenMing: ["甲己合", "甲庚冲"],
    diZhiBenMing: ["子丑合", "子午冲", "丑午害", "午午自刑"],
    zhuBenMing: [
      { name: "甲子己丑天合地合", indexList: [0, 1] },
      { name: "甲子庚午天克地冲", indexList: [0, 3] },
      { name: "庚午截脚", indexList: [3] },
    ],
  });
  // One tag gathers the places of all pillars that take part, so three 甲子 against one 庚午 name all
  // four.
  expect(baseChart(named("甲子 庚午 甲子 甲子"), 1).zhuBenMing).toEqual([
    { name: "甲子庚午天克地冲", indexList: [0, 1, 2, 3] },
    { name: "庚午截脚", indexList: [1] },
  ]);
});

test("three branches together take the place of their pairs", () => {
  // The pairs within 申子辰 are gone, but 子丑 and 丑辰 stay, since 丑 is outside the three.
  expect(baseChart(named("壬申 戊子 甲辰 乙丑"), 0).diZhiBenMing).toEqual(["申子辰三合", "子丑合", "丑辰破"]);
});

/** Each shensha with the chart of a man that has it, and the pillars on which it lies, 0 the year to 3 the hour. */
test.each([
  ["天乙贵人", "庚午 己丑 甲寅 辛未", [1, 3]],
  ["太极贵人", "甲子 丙寅 丙寅 丁酉", [0, 3]],
  ["文昌贵人", "甲子 己巳 甲寅 乙丑", [1]],
  ["国印贵人", "甲子 甲戌 甲寅 乙丑", [1]],
  ["天厨贵人", "甲子 丙寅 丙寅 癸巳", [3]],
  ["福星贵人", "甲子 丙寅 乙卯 丁丑", [0, 1, 2, 3]],
  ["福星贵人", "壬子 癸卯 庚戌 庚辰", [3]],
  ["天德贵人", "丁丑 壬寅 甲子 丁卯", [0, 3]],
  ["天德贵人", "甲申 丁卯 甲子 壬申", [0, 3]],
  ["月德贵人", "甲子 丙寅 丙子 丙申", [1, 2, 3]],
  ["德秀贵人", "甲子 丙寅 戊子 丙辰", [1, 2, 3]],
  ["德秀贵人", "甲子 丙寅 甲子 丙寅", []],
  ["魁罡贵人", "庚辰 戊寅 庚戌 庚辰", [2]],
  ["三奇贵人", "甲子 戊辰 庚子 丙子", [0, 1, 2]],
  ["三奇贵人", "甲子 乙亥 丙子 丁酉", [1, 2, 3]],
  ["三奇贵人", "庚子 戊子 甲子 甲子", []],
  ["天罗地网", "甲戌 丙子 甲子 乙亥", [3]],
  ["十恶大败", "甲辰 丙寅 甲辰 庚午", [2]],
  ["阴差阳错", "甲辰 丙寅 丙子 庚寅", [2]],
  ["天德合", "甲子 丙寅 壬子 甲辰", [2]],
  ["月德合", "辛丑 庚寅 壬子 辛丑", [0, 3]],
  ["十灵日", "甲子 丙寅 甲辰 甲子", [2]],
  ["六秀日", "甲子 丙寅 丙午 甲午", [2]],
  ["四废日", "甲子 丙寅 庚申 丙子", [2]],
  ["四废日", "甲子 丙子 丁巳 庚子", [2]],
  ["孤鸾煞", "甲子 丙寅 乙巳 丙子", [2]],
  ["童子煞", "甲子 丙寅 丙寅 戊子", [2, 3]],
  ["童子煞", "庚午 戊子 丙辰 己亥", [2]],
  ["勾绞煞", "甲子 丁卯 癸酉 壬子", [1, 2]],
  ["红艳煞", "甲子 丙寅 丙寅 戊子", [1, 2]],
  ["金舆", "甲辰 丙寅 丙子 乙未", [0, 3]],
  ["学堂", "甲子 丙寅 甲子 乙亥", [3]],
  ["词馆", "庚寅 戊寅 甲子 丙寅", [0]],
  ["禄神", "甲子 丙寅 甲子 丙寅", [1, 3]],
  ["羊刃", "甲子 丁卯 甲子 丁卯", [1, 3]],
  ["飞刃", "甲子 癸酉 甲子 癸酉", [1, 3]],
  ["流霞", "甲子 癸酉 甲子 癸酉", [1, 3]],
  ["驿马", "甲辰 丙寅 甲辰 庚午", [1]],
  ["将星", "甲辰 丙子 丙子 戊子", [1, 2, 3]],
  ["华盖", "甲辰 戊辰 甲子 戊辰", [0, 1, 3]],
  ["劫煞", "甲子 己巳 甲子 己巳", [1, 3]],
  ["亡神", "甲子 乙亥 甲子 乙亥", [1, 3]],
  ["桃花", "甲子 癸酉 丙午 辛卯", [1, 3]],
  ["灾煞", "甲子 庚午 甲子 庚午", [1, 3]],
  ["孤辰", "甲子 丙寅 甲子 丙寅", [1, 3]],
  ["寡宿", "甲子 甲戌 甲子 甲戌", [1, 3]],
  ["天喜", "甲子 癸酉 甲子 癸酉", [1, 3]],
  ["红鸾", "甲子 丁卯 甲子 丁卯", [1, 3]],
  ["元辰", "甲子 己巳 甲子 辛未", [3]],
  ["元辰", "乙丑 壬午 甲子 壬申", [1]],
  ["披麻", "甲子 癸酉 甲子 癸酉", [1, 3]],
  ["吊客", "甲子 甲戌 甲子 甲戌", [1, 3]],
  ["丧门", "甲子 丙寅 甲子 丙寅", [1, 3]],
  ["天医", "乙丑 戊寅 甲子 乙丑", [0, 3]],
  ["血刃", "甲子 甲戌 甲子 甲戌", [1, 3]],
  ["金神", "甲子 丙寅 甲子 己巳", [3]],
  ["九丑", "甲子 丙寅 戊子 壬子", [2]],
  ["八专", "甲子 丙寅 甲寅 甲子", [2]],
  ["空亡", "甲戌 丙寅 甲子 乙亥", [0, 3]],
  ["天转", "甲子 丙寅 乙卯 丙子", [2]],
  ["地转", "甲子 庚午 戊午 壬子", [2]],
  ["天赦", "甲子 壬申 戊申 壬子", [2]],
  ["五鬼", "甲子 戊辰 甲子 戊辰", [1, 3]],
  ["拱禄", "甲辰 丙寅 癸亥 癸丑", [2, 3]],
  ["拱禄", "甲子 丙寅 癸亥 癸丑", []],
])("%s in %s", (name, pillars, places) => {
  const chart = named(pillars);
  // Each pillar is asked with its own place, as some shensha depend on it, and an empty list
  // proves that none has it. The rows of 三奇贵人 need this: 甲戊庚 in a row counts, the same stems
  // backwards do not. The cast only lets a plain number index the tuple.
  expect([0, 1, 2, 3].filter((place) => shenshaOf(chart[place as 0], chart, 0, place).includes(name))).toEqual(places);
});

test.each([
  ["辛巳 癸巳 癸未 丁巳", "天乙贵人 太极贵人 福星贵人 驿马 血刃"],
  ["甲子 丙寅 戊辰 壬戌", "太极贵人 天德合 寡宿 吊客 血刃 空亡"],
])("the hour of a man born in %s has %s", (pillars, shensha) => {
  // The whole list of the hour is compared, so an additional shensha fails as well as a lost one.
  // 空亡 in the second row comes from the day 戊辰, whose decade leaves out 戌亥.
  expect(baseChart(named(pillars), 0).zhuList[3]?.shenSha.join(" ")).toBe(shensha);
});

test("a pillar of a later time has the shensha that its stem or branch brings, not those of a birthday", () => {
  const chart = named("甲辰 丙寅 甲辰 庚午");
  // Without a place the pillar counts as a later one. The same 甲辰 in the same chart has 十恶大败 when
  // it is asked as the day, and must not have it here.
  expect(shenshaOf(chart[2], chart, 0)).toEqual(["金舆", "华盖"]);
});

describe("relations of a later pillar", () => {
  // Writes a relation as its key, its text and the places of its pillars, the active one first.
  // Places from 4 on are those of later pillars.
  const tips = (pillars: [number, string][], active: number) =>
    XipanRelationUtil.calculate(new Map(pillars), active).map(({ key, text, indices }) => `${key}${text}${indices}`);

  // Only relations of the active pillar are expected: in the first row 乙丑 at 5 adds nothing,
  // neither with 庚午 nor with 甲子. Three that punish each other replace just the punishing pairs, so
  // 寅巳 still harm and 寅申 still clash. In the last row the place of the stem that completes the
  // pair, 3, follows those of the two branches.
  test.each<[string, [number, string][], number, string[]]>([
    [
      "a clash of whole pillars",
      [
        [0, "庚午"],
        [5, "乙丑"],
        [6, "甲子"],
      ],
      6,
      ["甲庚子午天克地冲6,0", "甲庚相冲6,0", "庚甲相克6,0", "子午相冲6,0"],
    ],
    [
      "a combination of whole pillars",
      [
        [0, "己丑"],
        [6, "甲子"],
      ],
      6,
      ["甲己子丑天合地合6,0", "甲己合化土6,0", "子丑合化土6,0"],
    ],
    [
      "three that punish each other, which take the place of their pairs",
      [
        [0, "丁巳"],
        [2, "壬申"],
        [4, "丙寅"],
      ],
      4,
      ["寅巳申三刑4,0,2", "寅巳相害4,0", "丙壬寅申天克地冲4,2", "丙壬相冲4,2", "壬丙相克4,2", "寅申相冲4,2"],
    ],
    [
      "two branches that a stem completes",
      [
        [1, "癸未"],
        [3, "壬寅"],
        [4, "癸卯"],
      ],
      4,
      ["卯未半合木局4,1", "卯未见壬暗合木局4,1,3"],
    ],
  ])("%s", (_, pillars, active, expected) => expect(tips(pillars, active)).toEqual(expected));

  test("there are none for a pillar of the birth, or without a true pillar", () => {
    expect(tips([[3, "甲子"]], 3)).toEqual([]);
    // The branch comes before the stem, so this is no pillar.
    expect(tips([[5, "子甲"]], 5)).toEqual([]);
    // 醜 is read as 丑, and a stem and branch that never meet in the cycle of sixty are still
    // tagged.
    expect(tips([[4, "甲醜"]], 4)).toEqual(["甲丑盖头4"]);
  });
});
