/*
 * Holds whole charts and flows to known values, then to rules that must be true of any birth. The
 * first tests share one birth in Beijing and change single rules through `charted`; the later ones
 * draw births from a generator with a fixed seed, so a failure comes back on the next run. Stars
 * are often taken by index, which relies on the eleven standing first and in the same order.
 */
import { expect, test } from "vitest";
import { toDegrees } from "#engines/astronomy/index.ts";
import { later, timeText, wallTime } from "#engines/localTime/index.ts";
import { BRANCHES, type Spot, type ZhengyuRules, zhengyuChart, zhengyuFlow } from "./index.ts";
import { remainderAt } from "./remainders.ts";
import { rulesInTest } from "./rulesInTest.ts";

const beijing = { zone: "Asia/Chongqing", longitude: 116.4, latitude: 39.9, summerTime: true, trueSolarTime: true };
const birth = { clock: wallTime("2001-05-20 10:30"), ...beijing };
const charted = (rules: Partial<ZhengyuRules> = {}) => zhengyuChart(birth, 0, { ...rulesInTest, ...rules });

/**
 * Palaces run against the branches as longitude grows: by the rules in test 戌 begins at 0 degrees,
 * 酉 at 30 and 寅 at 240, so 268.60 is 28.6 in 寅.
 */
const placeText = ({ longitude, mansion, inMansion, palace, inPalace }: Spot) =>
  `${longitude.toFixed(2)} ${mansion} ${inMansion.toFixed(1)} ${palace} ${inPalace.toFixed(1)}`;

test("a birth in Beijing has its stars, degrees and times", () => {
  const chart = charted();
  expect(chart.stars.map((star) => [star.name + star.motion, placeText(star), ...star.dignities].join(" "))).toEqual([
    "日 59.15 胃 12.2 酉 29.1",
    "月 21.91 壁 12.7 戌 21.9 庙",
    "水 81.33 毕 12.9 申 21.3 垣 旺 乐",
    "金 14.97 壁 5.8 戌 15.0",
    "火逆 268.60 尾 12.4 寅 28.6 殿",
    "木 77.69 毕 9.2 申 17.7",
    "土 63.66 昴 4.2 申 3.7",
    "计 96.78 井 1.5 未 6.8",
    "罗 276.74 箕 5.5 丑 6.7",
    "孛 319.56 女 7.8 子 19.6 乐",
    "炁 207.17 角 3.3 辰 27.2",
  ]);
  // Companionship is mutual: 日 lists 孛 and 孛 lists 日.
  expect(chart.stars.map(({ companions }) => companions.join(""))).toEqual([
    "孛",
    "金罗",
    "木",
    "月罗",
    "",
    "水",
    "",
    "炁",
    "月金",
    "日",
    "计",
  ]);
  expect([chart.life, chart.body].map(placeText)).toEqual(["119.15 井 23.8 未 29.1", "21.91 壁 12.7 戌 21.9"]);
  expect(chart.stars[2]?.labels).toEqual(["天权", "劫财", "地驿", "血忌", "产星"]);
  const { sunrise, sunset, moonrise, moonset } = chart.rises;
  const times = [chart.moment, sunrise, sunset, moonrise, moonset].map((time) => time && timeText(time).slice(11, 16));
  // The clock's 10:30 becomes 10:19 in true solar time: 116.4 degrees lie 3.6 west of the zone's
  // meridian, which takes 14.4 minutes, and the equation of time gives back more than three.
  // Sunrise and sunset therefore lie evenly about 12:00.
  expect(times).toEqual(["10:19", "04:44", "19:16", "03:20", "16:08"]);
  expect(chart.terms.map(({ name }) => name)).toEqual(["立夏", "小满"]);
  expect(chart.patterns).toEqual({
    good: ["辰星居垣", "水土相会", "四余独步"],
    bad: ["孤阳无辅", "金乘火位", "木土相克", "土居水地", "土水相激"],
  });
  expect(chart.governors.未).toEqual({ star: "月", mansion: "壁" });
});

test("its life is counted in periods and in decades of luck", () => {
  const { child, periods, yearGone, luck } = charted();
  expect([child.years, yearGone]).toEqual([expect.closeTo(18.716, 3), expect.closeTo(0.326, 3)]);
  expect(timeText(child.end)).toMatch(/^2020-02-06/);
  // The second period starts after the part of the year gone at birth and the years of the child:
  // 2001 + 0.326 + 18.716 = 2020.04.
  expect(periods.slice(0, 3).map(({ name, palace, start }) => `${name} ${palace} ${start.toFixed(2)}`)).toEqual([
    "命宫 未 2001.00",
    "相貌 申 2020.04",
    "福德 酉 2030.04",
  ]);
  expect(luck.slice(0, 2).map(({ pillar, year, age }) => `${pillar} ${year} ${age}`)).toEqual([
    "壬辰 2006 6",
    "辛卯 2016 16",
  ]);
});

test("a decade of luck begins at the age that one has in its year", () => {
  const chart = zhengyuChart({ clock: wallTime("1999-07-15 12:30"), ...beijing }, 0, rulesInTest);
  // The first of July comes before this birthday, so an age that changed on the birthday instead
  // of with the year would be one too low.
  const ages = chart.luck.map(({ year }) => zhengyuFlow(chart, wallTime(`${year}-07-01 12:00`)).age);
  expect(chart.luck.map(({ age }) => age)).toEqual(ages);
});

test("a later moment brings stars, ages and limits", () => {
  const flow = zhengyuFlow(charted(), wallTime("2026-06-19 12:00"));
  expect(flow.stars.map(({ name, motion }) => name + motion).join(" ")).toBe("日 月 水迟 金 火速 木 土 计 罗 孛 炁");
  expect([flow.age, flow.smallLimit, flow.monthLimit, flow.flyingLimit, flow.period]).toEqual([
    26,
    "午",
    "巳",
    "巳",
    1,
  ]);
  // From the start of the birth's year 25.08 + 0.326 = 25.41 years have passed, 6.36 of them in
  // the second period of ten. That is 19.09 of its 30 degrees; with 30 for the first period the
  // scale is 49.09. The limit runs backwards from the end of 申 at 90 degrees, to 70.91.
  expect([flow.scale, flow.exactAge]).toEqual([expect.closeTo(49.09, 2), expect.closeTo(25.08, 2)]);
  expect(placeText(flow.limit)).toBe("70.91 毕 2.4 申 10.9");
  expect(flow.table).toHaveLength(36);
});

// pz and diGongGongZhi divide the same sky differently, so the longitude stays at 21.91; hc moves
// the longitude itself.
test.each<[Partial<ZhengyuRules>, string]>([
  [{ pz: 0 }, "21.91 奎 12.7 戌 11.0"],
  [{ pz: 1 }, "21.91 奎 9.7 戌 8.1"],
  [{ pz: 3 }, "21.91 娄 6.0 戌 21.9"],
  [{ pz: 4 }, "21.91 奎 9.8 戌 21.9"],
  [{ pz: 5 }, "21.91 奎 9.8 戌 8.1"],
  [{ pz: 6 }, "21.91 奎 10.1 戌 8.1"],
  [{ pz: 7 }, "21.91 奎 13.0 戌 21.9"],
  [{ pz: 9 }, "21.91 壁 12.7 亥 27.9"],
  [{ pz: 10 }, "21.91 娄 11.9 戌 21.9"],
  [{ diGongGongZhi: 1 }, "21.91 壁 12.7 酉 6.9"],
  [{ hc: 0 }, "22.12 奎 7.8 戌 22.1"],
])("by %o the Moon stands at %s", (rules, place) => {
  expect(placeText(charted(rules).stars[1] as Spot)).toBe(place);
});

test.each<[Partial<ZhengyuRules>, string]>([
  [{ liming: 0 }, "星 午"],
  [{ liming: 2 }, "柳 午"],
  [{ liming: 3 }, "星 午"],
  [{ liming: 4 }, "井 未"],
  [{ zwMingGong: 10 }, "虚 子"],
])("by %o life is in %s", (rules, place) => {
  const { life } = charted(rules);
  expect(`${life.mansion} ${life.palace}`).toBe(place);
});

test("noon is by day, also where nobody knows more of a place than its clocks", () => {
  for (const zone of ["Asia/Chongqing", "America/New_York", "Pacific/Auckland"]) {
    // Longitude and latitude are left out on purpose, although true solar time is asked for.
    const chart = zhengyuChart(
      { clock: wallTime("2001-05-20 12:00"), zone, summerTime: true, trueSolarTime: true },
      0,
      rulesInTest,
    );
    expect(chart.isDay, zone).toBe(true);
  }
});

test("houses of equal right ascension are centred on the degree of life", () => {
  const { houses = [], stars } = charted({ gongzhi: 1 });
  // The first centre is the degree of life, 119.15. It is not midway between the starts, 14.14
  // from one and 14.68 from the other, because the houses are equal in right ascension and not in
  // longitude.
  expect(
    houses.slice(0, 2).map(({ name, start, centre }) => `${name} ${start.toFixed(2)} ${centre.toFixed(2)}`),
  ).toEqual(["命宫 105.01 119.15", "财帛 133.83 149.17"]);
  expect(stars.map(({ name, house }) => name + house).join(" ")).toBe(
    "日福德 月官禄 水相貌 金迁移 火奴仆 木相貌 土福德 计相貌 罗奴仆 孛疾厄 炁田宅",
  );
});

test("the remainders of the year 2000", () => {
  const rules = { ...rulesInTest, nanbei: 0 } as const;
  const places = (["计", "罗", "孛", "炁"] as const).map((name) => toDegrees(remainderAt(name, 0, rules).longitude));
  // 计 and 罗 stay opposite each other, 180 degrees apart.
  expect(places.map((degrees) => degrees.toFixed(4))).toEqual(["125.0407", "305.0407", "263.3494", "189.4052"]);
});

test("the points of the horizon and the outer planets stand behind the eleven", () => {
  const { stars } = charted({ 升顶: 1, 福点: 1, 天海冥: 1, tianganHuayao: 2 });
  expect(
    stars
      .slice(11)
      .map(({ name, longitude }) => name + longitude.toFixed(1))
      .join(" "),
  ).toBe("华139.6 天324.8 海308.8 冥254.3 顶29.6 升133.8 福96.5");
});

/** Births from 1500 to 2100, from pole to pole, always the same ones. */
function* anyBirths(count: number) {
  let seed = 7;
  const next = (below: number) => {
    // The product stays below 2^53 and is exact. As the modulus is prime, a seed that is not 0
    // never becomes 0. Each draw moves the seed, so one more or in another order changes all
    // births after it.
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  for (let i = 0; i < count; i++) {
    // 219,000 days are a little under 600 years; the second draw sets the time of day.
    const clock = later({ ...wallTime("1500-01-01 00:00") }, next(219_000) * 86_400_000 + next(86_400_000));
    const zone = ["Asia/Chongqing", "America/New_York", "Europe/London"][next(3)] as string;
    const place = { longitude: next(361) - 180, latitude: next(181) - 90 };
    yield { birth: { clock, zone, ...place, summerTime: true, trueSolarTime: next(2) === 1 }, gender: next(2), next };
  }
}

/** What else a rule may be. */
const options: { readonly [Key in keyof ZhengyuRules]?: readonly ZhengyuRules[Key][] } = {
  pz: [0, 1, 3, 4, 5, 6, 7, 9, 10],
  hc: [0],
  zishi: [1],
  qisuo: [1],
  gongzhi: [1],
  diGongGongZhi: [1],
  liming: [0, 2, 3, 4],
  anshen: [1, 2, 3],
  zhouye: [1, 2],
  luoji: [1],
  nanbei: [0],
  yuany: [1],
  suishu: [1],
  tongxian: [1, 2],
  xiaoxian: [1],
  huayao: [1],
  tianganHuayao: [1, 2, 3, 4, 5],
  gongzhuXing: [1, 2],
  zwMingGong: [0, 5, 11],
  升顶: [1],
  福点: [1],
};

/** All but the rules themselves, and the lunar day, which goes by none of them alone. */
const drawn = (chart: object) => JSON.stringify({ ...chart, rules: 0, lunar: 0 });

test("no rule is without effect", () => {
  // These show only together with another rule, which is set on both sides so that the key alone
  // makes the difference.
  const further: [keyof ZhengyuRules, number, Partial<ZhengyuRules>][] = [
    ["mingjiReturnYear", 729, { pz: 9 }],
    ["ziqi", 0, { hc: 0 }],
    ["区分夜福点", 0, { 福点: 1 }],
  ];
  const ofOptions = Object.entries(options).flatMap(([key, values]) =>
    values.map((value): [string, unknown, Partial<ZhengyuRules>] => [key, value, {}]),
  );
  for (const [key, value, others] of [...ofOptions, ...further]) {
    // The generator starts afresh for each value, so all of them meet the same 60 births; one that
    // changes is enough.
    const changes = [...anyBirths(60)].some(({ birth, gender }) => {
      const [one, other] = [others, { ...others, [key]: value }].map((rules) => {
        const chart = zhengyuChart(birth, gender, { ...rulesInTest, ...rules });
        return drawn(chart) + drawn(zhengyuFlow(chart, wallTime("2026-01-20 12:00")));
      });
      return one !== other;
    });
    expect(changes, `${key} ${value}`).toBe(true);
  }
});

test("an instant has one sky, wherever its clock hangs and whenever it is looked at", () => {
  const chart = charted();
  // 22:30 in New York's summer time is 02:30 UTC, which is 10:30 in Beijing on the next day.
  const [clock, place] = [wallTime("2001-05-19 22:30"), { zone: "America/New_York", longitude: -74, latitude: 40.7 }];
  const inNewYork = zhengyuChart({ ...birth, ...place, clock }, 0, rulesInTest);
  const sky = (stars: readonly { name: string; longitude: number }[]) =>
    stars.map(({ name, longitude }) => `${name}${longitude.toFixed(6)}`);
  expect(sky(inNewYork.stars)).toEqual(sky(chart.stars));
  expect(sky(zhengyuFlow(chart, birth.clock).stars)).toEqual(sky(chart.stars));
});

test("before the birth ages and limits are those of the birth", () => {
  const flow = zhengyuFlow(charted(), wallTime("1990-01-01 12:00"));
  expect([flow.age, flow.exactAge, flow.smallLimit, flow.scale]).toEqual([1, 0, "未", 0]);
});

test("every birth makes a chart by any rules, and all that stands in it has a place", () => {
  for (const { birth, gender, next } of anyBirths(400)) {
    // The draw may fall one past the end and give undefined, which leaves the rule as in the
    // tests: for `[0]` it is 0 or nothing. Such entries are filtered out below, as spreading them
    // would overwrite the default.
    const chosen = Object.entries(options).map(([key, values]) => [key, values[next(values.length + 1)]]);
    const rules = { ...rulesInTest, ...Object.fromEntries(chosen.filter(([, value]) => value !== undefined)) };
    const chart = zhengyuChart(birth, gender, rules);
    // From 3650 days before the birth to 32,849 after it, so times before the birth are tried too.
    const flow = zhengyuFlow(chart, later(birth.clock, (next(36_500) - 3650) * 86_400_000));
    const what = JSON.stringify({ birth, rules });
    for (const spot of [...chart.stars, ...flow.stars, chart.life, chart.body, flow.limit]) {
      // NaN fails these comparisons as well, so a place that could not be computed is caught here.
      expect(spot.longitude >= 0 && spot.longitude < 360 && spot.inPalace < 30.001 && spot.inMansion < 34, what).toBe(
        true,
      );
    }
    expect(Object.values(chart.shensha).flat(), what).toHaveLength(120);
    expect(flow.limit.palace, what).toBe(chart.periods[flow.period]?.palace);
    const numbers = [flow.scale, flow.exactAge, chart.child.years, ...chart.periods.map(({ start }) => start)];
    expect(
      numbers.every((number) => number >= 0),
      what,
    ).toBe(true);
    expect(BRANCHES.includes(flow.smallLimit) && BRANCHES.includes(flow.monthLimit), what).toBe(true);
  }
});
