import { expect, test } from "vitest";
import { classic, passagesOn, quoted } from "./classics.ts";

const titles = (name: string, chart: Parameters<typeof passagesOn>[1]) =>
  passagesOn(name, chart, "hans").map(({ title }) => title);

test("a chart finds the passages whose conditions it meets", () => {
  const pillars = {
    yearPillar: ["辛巳"],
    dayPillar: ["癸未"],
    hourPillar: ["丁巳"],
    dayStem: ["癸"],
    monthBranch: ["巳"],
  };
  const found = titles("four-pillars", { ...pillars, branches: ["巳", "巳", "未", "巳"], pattern: ["正财格"] });
  expect(found).toHaveLength(12);
  expect(found).toEqual(expect.arrayContaining(["四月癸水", "论财", "癸未日丁巳时"]));
});

test("what must be there whole is not met by a part of it", () => {
  const whole = classic<{ title: string; applies: { with?: string[] }[] }[]>("ziwei", "hans").find(({ applies }) =>
    applies.some((condition) => (condition.with?.length ?? 0) > 1),
  );
  const { with: companions = [], ...condition } = whole?.applies.find((each) => (each.with?.length ?? 0) > 1) ?? {};
  expect(titles("ziwei", { ...condition, with: companions })).toContain(whole?.title);
  expect(titles("ziwei", { ...condition, with: companions.slice(1) })).not.toContain(whole?.title);
});

test.each([
  ["qimen", ["三元經云：", "風雲", "己丑", "時干", "天沖", "相剋"], /[幹鹹製]|經雲/],
  [
    "four-pillars",
    ["青雲", "騰雲", "可云科甲", "天干", "枝枯葉乾", "亥子丑", "消息", "木制", "財穀", "亦係才人", "不同餘月"],
    /[醜鹹製]|經雲|訊息|鬚生|五髒|余月|諮嗟/,
  ],
  ["ziwei", ["守命是中台"], /中臺/],
  ["suwen", ["嗌乾", "飧泄", "暴仆"], /嗌干|[洩僕]/],
  ["yilin", ["駕車入里", "黃裡綠", "上農得穀", "谷風布氣", "牽牛繫尾", "丑戌亥子", "室家俱在"], /[傢籲]|範子|幹旄/],
  ["taiyi", ["二百二十五年一周", "大遊太乙"], /[週鹹]/],
  ["zhouyi", ["咸臨", "咎", "幹父之蠱", "噬乾胏", "后以財成天地之道"], /鹹|徵吉|訊息/],
])("%s stands in traditional characters as old prints have it", (name, expected, wrong) => {
  const text = JSON.stringify(classic(name, "hant"));
  expect(expected.filter((phrase) => !text.includes(phrase))).toEqual([]);
  expect(wrong.exec(text)?.[0]).toBeUndefined();
});

test("quotations are text, whatever stands in them", () => {
  const passage = { book: "甲<b>", chapter: "乙", title: "丙&丁", applies: [], content: ["<script>"] };
  expect(quoted([passage], "hant")).toBe(
    "<h3>丙&amp;丁</h3><p>&lt;script&gt;（《甲&lt;b&gt;》）</p><p>古人之言，僅供參考</p>",
  );
  expect(quoted([passage], "hans", ({ chapter }) => chapter)).toContain("<h4>乙</h4><p>&lt;script&gt;</p>");
});
