/*
 * Checks the wheel by its marks rather than by pixels. Most tests calculate a chart with
 * shownInTest, build the marks and compare their texts, angles or lines; others send points
 * through tapOn and expect what is drawn there. The last test flips the display settings one by
 * one and expects the marks to differ.
 */
import { expect, test } from "vitest";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { SettingName } from "#contract/settings/SettingName.ts";
import { branchAngle, turned } from "./angles.ts";
import { panelOf } from "./panel.ts";
import type { ShownWheel } from "./ShownWheel.ts";
import { shownInTest } from "./shownInTest.ts";
import { spread } from "./spread.ts";
import { glyphsOf } from "./stars.ts";
import { tapOn } from "./tapOn.ts";
import { wheelOf } from "./wheelOf.ts";

/**
 * Texts of the wheel and of its panel together, in the order in which they are painted.
 */
const textsOn = (shown: ShownWheel) =>
  [...wheelOf(shown), ...panelOf(shown, undefined)].flatMap((mark) => (mark.kind === "text" ? [mark] : []));

/** What stands in a palace, from its outer edge inwards. */
const textsIn = (shown: ShownWheel, from: number, to: number) =>
  textsOn(shown)
    .map(({ text, at }) => ({ text, angle: turned((Math.atan2(at.y, at.x) * 180) / Math.PI), ...at }))
    .filter(({ x, y }) => Math.hypot(x, y) > from && Math.hypot(x, y) < to)
    .sort((a, b) => turned(a.angle - 270) - turned(b.angle - 270))
    .map(({ text }) => text)
    .join("");

// In the last row the order begins behind the widest gap, at 180. Both tens count as 370 there and
// join 350 in a crowd around 363.3, which is spread to 343.3, 363.3 and 383.3; the last becomes
// 23.3. Results stay at the places of their angles.
test.each([
  [[100, 103], 8, [97.5, 105.5]],
  [[359, 1], 8, [356, 4]],
  [[100, 101, 102, 200], 8, [93, 101, 109, 200]],
  [[50, 50], 12, [44, 56]],
  [[10, 350, 180, 10], 20, [3.3, 343.3, 180, 23.3]],
])("%o kept %d apart", (angles, distance, expected) => {
  expect(spread(angles, distance).map((angle) => Math.round(10 * angle) / 10)).toEqual(expected);
});

test("houses and stars stand where the sky has them", () => {
  const shown = shownInTest();
  // Read by rising angle from 270 on, so the order of the houses is checked along with their
  // names.
  expect(textsIn(shown, 190, 200)).toBe("命宫相貌福德官禄迁移疾厄夫妻奴仆男女田宅兄弟财帛");
  const glyphs = glyphsOf(shown).map(
    ({ star, trueAngle, angle }) => `${star.name} ${trueAngle.toFixed(1)} ${angle.toFixed(1)}`,
  );
  // True angle first, then that of the sign. 水 and 木 are only 3.6 degrees apart and are moved to
  // 8, while 火 stands alone and keeps its angle.
  expect(glyphs.slice(0, 7)).toEqual([
    "日 330.9 332.6",
    "月 8.1 7.6",
    "水 308.7 306.5",
    "金 15.0 15.6",
    "火 121.4 121.4",
    "木 312.3 314.5",
    "土 326.3 324.6",
  ]);
});

test("the corners and the centre say what the chart is", () => {
  const shown = shownInTest({ "xianshi.左上岁限": 1 });
  const texts = textsOn(shown).map(({ text }) => text);
  const centre = textsOn(shown).filter(({ at }) => Math.hypot(at.x, at.y) < 45);
  expect(centre.map(({ text }) => text).join("")).toBe("井木二十四度立命");
  for (const text of ["安身 壁12.75 戌21.91", "立命 井23.84 未29.15", "童限20岁0个月", "2026丙午", "26岁", "昼生"])
    expect(texts).toContain(text);
  // A mark that is no text would give false here and fail the comparison.
  expect(panelOf(shown, undefined).map((mark) => mark.kind === "text" && mark.text)).toEqual([
    "大限：毕2.43",
    "太岁：丙午",
    "小限：午",
    "月限：巳",
    "躔月：水木",
  ]);
  const signs = textsOn(shown).filter(({ text }) => "+−".includes(text));
  expect(signs.map(({ text }) => text).join("")).toBe("++−−−");
});

test("the present is marked at the rim wherever it strikes neither a year nor a month", () => {
  const months = { "xianshi.流年限宫": 1, "pz.zhuti1": 1, "pz.pz": 9 } as const;
  // Counts only lines in the colour of the present that begin beyond the outermost disc, whose
  // radius is 480.
  const linesAtRim = (choices: object, birth: string, later: string) =>
    wheelOf(shownInTest(choices, { birth, later })).filter(
      (mark) => mark.kind === "line" && mark.color === "zhengyuNow" && Math.hypot(mark.from.x, mark.from.y) > 480,
    ).length;
  // The later moment is the same in all three cases, so that the birth or the settings alone make
  // the difference.
  expect(linesAtRim({}, "2001-05-20 10:30", "2027-01-02 12:00")).toBe(1);
  expect(linesAtRim({}, "1962-02-05 09:10", "2027-01-02 12:00")).toBe(0);
  expect(linesAtRim(months, "2001-05-20 10:30", "2027-01-02 12:00")).toBe(0);
});

test("a place that nobody knows or may know is not told", () => {
  const texts = (look: object) => textsOn(shownInTest({}, look)).map(({ text }) => text);
  expect(texts({ place: undefined })).toContain("未知地");
  // Joined with commas, so that neighbouring texts do not run together into a forbidden word.
  for (const look of [{ place: undefined }, { isAnonymous: true }])
    expect(texts(look).join()).not.toMatch(/日出|经度|北京/);
});

test("of an hour that nobody knows nothing is told", () => {
  // The limits in the corner are switched on, so that their absence is due to the hour.
  const texts = textsOn(shownInTest({ "xianshi.左上岁限": 1 }, { hourUnknown: 1 })).map(({ text }) => text);
  expect(texts).toEqual(expect.arrayContaining(["辛 癸 癸 乾", "巳 巳 未", "26岁"]));
  expect(texts.join()).not.toMatch(/昼生|童限/);
});

test("the dead have no age and no limits", () => {
  // Counted like the 26岁 of a birth in 2001, the age in 2026 would be 2026 - 1893 + 1 = 134, which
  // is why the pattern below names it.
  const shown = shownInTest({ "xianshi.左上岁限": 1, "xianshi.流年限宫": 1 }, { birth: "1893-12-26 08:00" });
  const texts = textsOn(shown).map(({ text }) => text);
  expect(texts).toEqual(expect.arrayContaining(["2026丙午", "太岁：丙午"]));
  expect(texts.join()).not.toMatch(/大限|小限|顶星|134岁/);
});

test.each([0, 1] as const)(
  "a star alone has its dot in its palace, and a tap on its sign finds it, in style %d",
  (zhuti) => {
    // Six systems, two pairs of settings and three births make 36 charts for each style.
    for (const pz of [2, 3, 4, 5, 9, 10] as const)
      for (const [zhuti1, diGongGongZhi] of [
        [0, 0],
        [1, 1],
      ] as const)
        for (const birth of ["2001-05-20 10:30", "1962-02-05 09:10", "1988-11-11 23:30"]) {
          const choices = {
            "pz.zhuti": zhuti,
            "pz.zhuti1": zhuti1,
            "pz.pz": pz,
            "pz.diGongGongZhi": diGongGongZhi,
          } as const;
          const shown = shownInTest(choices, { birth });
          for (const star of shown.chart.stars) {
            // With no neighbours spread leaves the sign at its true angle, so dot and sign share a
            // palace.
            const alone = { ...shown, chart: { ...shown.chart, stars: [star] } };
            const [sign] = glyphsOf(alone);
            // The small excess allows for rounding at the end of a palace. A dot just before the
            // start would come out near 360 and fail.
            expect(turned((sign?.trueAngle ?? 0) - branchAngle(alone, star.palace))).toBeLessThanOrEqual(30.001);
            // Were there no sign, the tap would fall on the centre, which answers with undefined.
            expect(tapOn(alone, sign?.at ?? polar(0, 0))).toEqual({ star: star.name, ofFlow: false });
          }
        }
  },
);

test("crowded stars are drawn over other palaces, and still belong to their own", () => {
  const shown = shownInTest({}, { birth: "1962-02-05 09:10" });
  // Chosen by the palace that the engine gave each star, whereas drawnOver goes by the angle of
  // the sign.
  const crowd = glyphsOf(shown).filter(({ star }) => star.palace === "子");
  const drawnOver = (branch: "子" | "丑" | "亥") =>
    crowd
      .filter(({ angle }) => turned(angle - branchAngle(shown, branch)) < 30)
      .map(({ star }) => star.name)
      .sort()
      .join("");
  // Eight signs at 8 degrees from each other take at least 56 degrees, more than the 30 of a
  // palace.
  expect(crowd).toHaveLength(8);
  expect([drawnOver("丑"), drawnOver("亥")]).toEqual(["土火", "木罗"]);
  const mars = crowd.find(({ star }) => star.name === "火");
  // The sign of 火 lies over 丑, yet the tap finds the star, and the star keeps the house of its
  // true degree.
  expect(tapOn(shown, mars?.at ?? polar(0, 0))).toEqual({ star: "火", ofFlow: false });
  expect(mars?.star.house).toBe("相貌");
});

test("taps find houses and shensha, the touched one first", () => {
  const [natal, flowing] = [shownInTest(), shownInTest({}, { showsFlow: true })];
  // One degree before the end of the sector, where the first name of a row stands.
  const shensha = (shown: ShownWheel, radius: number) => tapOn(shown, polar(branchAngle(shown, "申") + 29, radius));
  expect(shensha(natal, 425)).toEqual({ shensha: ["临官", "亡神", "贯索", "勾神", "孤辰", "三刑"] });
  expect(shensha(flowing, 355)).toEqual({ shensha: ["岁殿", "孤虚", "文昌", "驿马", "地雌", "孤辰", "天耗"] });
  // At the other end the last of six names is touched: it stands 27.3 degrees back and the finger
  // 29. It comes first, the others keep their order.
  expect(tapOn(natal, polar(branchAngle(natal, "申") + 1, 425))).toMatchObject({
    shensha: ["三刑", "临官", "亡神", "贯索", "勾神", "孤辰"],
  });
  expect(tapOn(natal, polar(branchAngle(natal, "未") + 15, 195))).toEqual({ house: "命宫" });
  // Between 220 and 270 lie the mansions, which answer no tap.
  expect(tapOn(natal, polar(0, 245))).toBeUndefined();
  const equal = shownInTest({ "pz.gongzhi": 1 });
  // Half a degree behind the start of the branch, to show that the house begins together with it
  // under this setting.
  expect(tapOn(equal, polar(branchAngle(equal, "未") + 0.5, 100))).toEqual({ house: "命宫" });
});

/** What a switch needs to be seen. */
const needs: { readonly [Switch in SettingName]?: object } = {
  "xianshi.显示全年流月": { "xianshi.流年限宫": 1 },
  "xianshi.区分夜福点": { "xianshi.福点": 1 },
};
/** These decide what a tap does. */
const ofTaps = ["角距线", "命主解读", "星曜解读", "十二宫解读"];

// One test for each switch in the initial settings, so that a new one is covered without being
// listed here.
test.each(Object.entries(SettingConfig.initial.xianshi).filter(([name]) => !ofTaps.includes(name)))(
  "%s changes the wheel",
  (name, initial) => {
    const setting = `xianshi.${name}` as SettingName;
    const drawn = (choices: object) =>
      ["1962-02-05 09:10", "1988-11-11 23:30"].map((birth) => {
        // The needs apply to both drawings, so that they differ by the switch alone. Two births
        // are drawn because a change in either of them is enough.
        const shown = shownInTest({ ...needs[setting], ...choices }, { birth, gender: 1 });
        return [...wheelOf(shown), ...panelOf(shown, undefined)];
      });
    expect(drawn({ [setting]: 1 - initial })).not.toEqual(drawn({}));
  },
);
