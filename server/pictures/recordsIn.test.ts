import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import type { WallTime } from "#engines/localTime/index.ts";
import type { FoundText } from "./readTexts.ts";
import { type FoundRecord, recordsIn } from "./recordsIn.ts";
import { resolvedForSave } from "./resolvedForSave.ts";

const now: WallTime = { year: 2026, month: 1, day: 1, hour: 0, minute: 0, second: 0 };

/** What the reader answered about a picture: a line for each text, after the ends of its middle line and its height. */
const answer = (name: string): FoundText[] =>
  readFileSync(new URL(`./answers/${name}.txt`, import.meta.url), "utf8")
    .trimEnd()
    .split("\n")
    .map((line) => {
      const [x = 0, y = 0, endX = 0, endY = 0, height = 0] = line.split(" ", 5).map(Number);
      return { text: line.split(" ").slice(5).join(" "), start: { x, y }, end: { x: endX, y: endY }, height };
    });

const people = [
  "张伟 男 1990-03-05 14:20 庚戊己辛 午寅巳未",
  "李秀英 女 1985-11-23 08:05 乙丁丙壬 丑亥寅辰",
  "王亚男 女 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
  "欧阳修远 男 2001-12-31 23:30 辛庚己甲 巳子巳子",
  "陈晨 女 1978-06-30 05:45 戊戊癸乙 午午亥卯",
  "赵一鸣 男 2012-08-08 00:10 壬戊辛戊 辰申丑子",
  "刘洋 男 1999-01-01 18:00 戊甲癸辛 寅子丑酉",
  "孙悦 女 1969-10-01 21:15 己癸己乙 酉酉酉亥",
  "周杰 男 1954-04-17 03:40 甲戊癸甲 午辰卯寅",
  "吴桂兰 女 1988-08-18 16:08 戊庚乙甲 辰申巳申",
];
const lunarDates = [
  "1990-二月-初九",
  "1985-十月-十二",
  "1962-正月-初五",
  "2001-冬月-十七",
  "1978-五月-廿五",
  "2012-六月-廿一",
];

test.each([
  ["list", people],
  ["photographedAslant", people.slice(0, 7)],
  ["pillarsInOneLine", people.slice(0, 6)],
  ["lunarDates", lunarDates.map((date, i) => people[i]?.replace(/\d{4}-\S+/, date))],
  // Nothing there tells a gender, not even 王亚男.
  ["namesAlone", people.slice(0, 6).map((person) => person.replace(" 女 ", " 男 "))],
  [
    "cutName",
    [
      "李雪梅 女 1990-03-05 14:20 庚戊己辛 午寅巳未",
      "欧阳震华先生的 男 2012-12-01 23:40 壬辛丁庚 辰亥酉子",
      "张明 男 2001-05-20 10:30 辛癸癸丁 巳巳未巳",
    ],
  ],
  ["chartFromTheHour", [`${people[0]} 浙江省_杭州市_西湖区 330106`]],
  ["labelsApart", [`${people[1]} 浙江省_杭州市_西湖区 330106`]],
  ["information", ["张明 男 2001-05-20 10:30 辛癸癸丁 巳巳未巳 北京市_北京市_东城区 110101"]],
  ["elementsOfTheName", ["王桂芳 女 1971-09-28 15:20 辛丁丙丙 亥酉辰申 四川省_达州市_宣汉县 511722"]],
  [
    "numberedList",
    [
      "赵国庆 男 1963-10-01 08:00 癸辛丁甲 卯酉丑辰",
      "钱小红 女 1975-八月-十五 00:00 乙乙己甲 卯酉巳子",
      "李娜 女 1992-02-29 23:40 壬壬丙戊 申寅子子",
      "周涛 男 2001-12-05 15:30 辛己壬戊 巳亥寅申",
    ],
  ],
  ["conversation", ["我 女 1990-03-05 15:30 庚戊己壬 午寅巳申", "他 男 1988-11-20 06:10 戊癸己丁 辰亥卯卯"]],
  ["family", ["陈思雨 女 2015-08-09 22:05 乙甲丁辛 未申巳亥", "陈子轩 男 2018-02-14 01:20 戊甲丁辛 戌寅丑丑"]],
  ["withoutNames", [" 女 1990-03-05 15:00 庚戊己壬 午寅巳申", "老公 男 1988-11-20 06:10 戊癸己丁 辰亥卯卯"]],
  ["sideBySide", ["张伟 男 1990-03-05 14:20 庚戊己辛 午寅巳未", "李娜 男 1992-08-16 12:00 壬戊甲庚 申申子午"]],
  [
    "dateBeforeName",
    [
      "张伟 男 1990-03-05 14:20 庚戊己辛 午寅巳未",
      "李秀英 女 1985-11-23 08:05 乙丁丙壬 丑亥寅辰",
      "王芳 女 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
    ],
  ],
  // Whose gender is not told is shown as a man until somebody says otherwise.
  [
    "tableWithoutGender",
    [
      "张伟 男 1990-03-05 14:20 庚戊己辛 午寅巳未",
      "李秀英 男 1985-11-23 08:05 乙丁丙壬 丑亥寅辰",
      "王芳 男 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
    ],
  ],
  [
    "dateBeforeGender",
    [
      "孙丽 女 1993-07-21 16:40 癸己癸庚 酉未卯申 四川省_成都市",
      "周强 男 1989-01-02 05:15 戊甲壬癸 辰子戌卯 江苏省_南京市",
      "吴敏 女 1996-10-30 11:00 丙戊庚壬 子戌子午 广东省_广州市",
    ],
  ],
  [
    "republicYears",
    [
      "陳怡君 女 1990-03-05 14:20 庚戊己辛 午寅巳未",
      "张家豪 男 1985-十月-十二 08:00 乙丁丙壬 丑亥寅辰",
      "李美玲 女 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
      "黄俊 男 1980-八月-初三 00:00 庚乙丁庚 申酉亥子",
    ],
  ],
  [
    "lostBlanks",
    [
      "张三 男 1990-03-05 14:20 庚戊己辛 午寅巳未",
      "李四 女 1985-11-23 08:05 乙丁丙壬 丑亥寅辰",
      "王五 男 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
      "赵六 女 1999-09-09 08:00 己癸甲戊 卯酉子辰",
    ],
  ],
  // The name of the third one was not read: his date is not that of the second.
  ["handwritten", ["张小明 男 1990-03-05 14:00 庚戊己辛 午寅巳未", "李红 女 1985-八月-十五 00:00 乙乙辛戊 丑酉未子"]],
  [
    "hoursInWords",
    [
      "马超 男 1990-03-05 15:30 庚戊己壬 午寅巳申",
      "关羽 男 1985-11-23 08:05 乙丁丙壬 丑亥寅辰",
      "貂蝉 女 1962-02-09 12:00 壬壬戊戊 寅寅寅午",
      "小乔 女 2001-12-31 23:30 辛庚己甲 巳子巳子",
      "孙权 男 1978-06-30 05:45 戊戊癸乙 午午亥卯",
    ],
  ],
  ["chartWithLuck", [" 男 2001-05-20 10:00 辛癸癸丁 巳巳未巳"]],
])("everybody in the picture %s is found with name, date and pillars", (picture, expected) => {
  const births = recordsIn(answer(picture)).records.map((found) => resolvedForSave(found, now));
  expect(
    births.map(({ name, gender, birthTime, tianGan, diZhi, birthAddress, areaCode }) =>
      [name, gender === 0 ? "男" : "女", birthTime, tianGan, diZhi, birthAddress, areaCode].join(" ").trimEnd(),
    ),
  ).toEqual(expected.map((each) => each?.trimEnd()));
  expect(births.filter(({ pillarsDiffer }) => pillarsDiffer)).toEqual([]);
});

/** One text below the other. */
const lines = (...texts: string[]): FoundText[] =>
  texts.map((text, i) => ({
    ...{ text, height: 32, start: { x: 100, y: 120 * i } },
    end: { x: 100 + 30 * text.length, y: 120 * i },
  }));

test.each([
  [["张伟 男 1990-03-05 早上7点半", "李秀英 女 1985-11-23 晚上9点", "欧阳修远 男 2001-12-31 14:20"]],
  [["我是张伟，男，1990年3月5日早上7点半", "李秀英，1985年11月23日，晚上9点，女", "欧阳修远 2001.12.31 14:20"]],
])("everybody in the chat %j is found, with hours in words", (texts) => {
  const { records } = recordsIn(lines(...texts));
  expect(records.map(({ name, gender, solar }) => `${name} ${gender ?? 0} ${solar?.date} ${solar?.clock}`)).toEqual([
    "张伟 0 1990-03-05 07:30",
    "李秀英 1 1985-11-23 21:00",
    "欧阳修远 0 2001-12-31 14:20",
  ]);
});

test("whoever has an impossible or unclear date is counted, unless there are pillars", () => {
  const list = [
    "张伟 男 1990-03-05 14:20",
    "李秀英 女 1990-02-29 08:05",
    "孙悦 女 1969-10-",
    "孙伟 男 88年3月12日",
    "吴越 男 1990-3-114:20",
    "陈晨 女 1978-06-30 05:45",
  ];
  const { records, unread } = recordsIn(lines(...list, "刘洋 男 1999-02-30 18:00", "戊寅甲子癸丑辛酉"));
  expect([records.map(({ name }) => name), unread]).toEqual([["张伟", "陈晨", "刘洋"], 4]);
});

test("whoever has an unclear date in a column of its own is counted too", () => {
  const row = (y: number, ...cells: string[]): FoundText[] =>
    cells.map((text, i) => ({
      ...{ text, height: 32, start: { x: 200 * i, y } },
      end: { x: 200 * i + 20 * text.length, y },
    }));
  const { records, unread } = recordsIn([
    ...row(0, "姓名", "性别", "出生时间"),
    ...row(60, "张伟", "男", "1990年3月5日14:20"),
    ...row(120, "孙悦", "女", "1969年10月"),
  ]);
  expect([records.map(({ name }) => name), unread]).toEqual([["张伟"], 1]);
});

const urumqi = { countryCode: "100000", provCode: "650000", cityCode: "650100", areaCode: "", birthAddress: "" };

test.each<[string, string, string | undefined, string, Partial<FoundRecord>, string, number]>([
  ["the clock comes from the pillars", "1990-03-05", undefined, "庚午 戊寅 己巳 辛未", {}, "1990-03-05 14:00", 0],
  ["midnight may stand for no clock", "1990-03-05", "00:00", "庚午 戊寅 己巳 辛未", {}, "1990-03-05 14:00", 0],
  ["the last hour belongs to the next day", "1990-03-04", undefined, "庚午 戊寅 己巳 甲子", {}, "1990-03-04 23:00", 0],
  ["a stated time stays", "1960-02-20", "23:30", "庚子 戊寅 己卯 甲子", {}, "1960-02-20 23:30", 0],
  [
    "it stays against other pillars, which is told",
    "1990-03-05",
    "14:20",
    "庚午 戊寅 己巳 壬申",
    {},
    "1990-03-05 14:20",
    1,
  ],
  [
    "the sun may be two hours behind",
    "1990-03-05",
    "14:20",
    "庚午 戊寅 己巳 庚午",
    { place: urumqi },
    "1990-03-05 14:20",
    0,
  ],
  ["a date stays without a clock", "1990-03-05", undefined, "庚午 戊寅 庚午 壬午", {}, "1990-03-05", 0],
  ["pillars alone are those of the latest past", "", undefined, "庚午 戊寅 己巳 辛未", {}, "1990-03-05 14:00", 0],
])("%s", (_, date, clock, pillars, more, birthTime, pillarsDiffer) => {
  const solar = date ? ({ date, calendarType: 0, clock } as const) : undefined;
  const nothing = { name: "", gender: undefined, lunar: undefined, place: undefined, top: 0, bottom: 0 };
  const found = { ...nothing, solar, pillars: [pillars.split(" ")], ...more };
  expect(resolvedForSave(found, now)).toMatchObject({ birthTime, pillarsDiffer });
});
