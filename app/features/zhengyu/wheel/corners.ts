/*
 * Turns a chart into the lines of text in three corners of the wheel: upper left, upper right and
 * lower right. `cornersOf` joins them, and the settings in `xianshi` decide which parts appear.
 * Most lines pass through `cornerLine`, which works out how wide a text may be before it meets the
 * circle of the rim. The small table at the upper right has fixed columns instead. Heights are
 * counted from the centre of the wheel, with negative ones above it.
 */
import { t, text } from "#app/core/i18n/t.ts";
import { chartedYear, clockText } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { elementOfStar, luminaryOf, type Spot } from "#engines/zhengyu/index.ts";
import { systemName } from "../systems.ts";
import { type Mark, write } from "./Mark.ts";
import { isAlive, pillarsOf, type ShownWheel } from "./ShownWheel.ts";

/** The years at the rim reach so far. */
const REACH = 512;
const EDGE = 500;

/** A line in a corner, condensed where it would come into the wheel. */
export function cornerLine(side: "left" | "right", y: number, text: string, size = 22, indent = 0): Mark {
  // The edge of the line that is nearer to the middle of the wheel counts, since the circle is
  // wider there. A text of size 22 at y 500 is measured at 489.
  const nearest = Math.max(0, Math.abs(y) - size / 2);
  // Half the chord of the circle at that height is taken from the room up to the centre. At 489 it
  // is about 152, which leaves 348 of the 500; at y 320 only about 92 are left. Without an indent
  // the width is positive only from a height of about 110 on, so lines must stay well away from
  // the middle. Beyond 512 the inner `Math.max` keeps the root from becoming NaN.
  const width = EDGE - indent - Math.sqrt(Math.max(0, REACH ** 2 - nearest ** 2));
  const x = (side === "left" ? -1 : 1) * (EDGE - indent);
  return write(text, { x, y }, size, "textPrimary", { weight: 700, side, width });
}

export const cornersOf = (shown: ShownWheel): Mark[] => {
  const { 右上信息, 右下信息 } = shown.settings.xianshi;
  // The upper left is asked without a condition because it checks three settings itself, one for
  // each of its parts.
  return [...upperLeft(shown), ...(右上信息 ? upperRight(shown) : []), ...(右下信息 ? lowerRight(shown) : [])];
};

function upperLeft(shown: ShownWheel): Mark[] {
  const { chart, settings, ruleOfItsOwn } = shown;
  const { 盘制信息, 八字信息, 左上岁限 } = settings.xianshi;
  const { gender, rules } = chart;
  const pillars = pillarsOf(shown);
  const system = t(systemName(rules.pz));
  const stems = pillars.map((pillar) => pillar.getHeavenStem().getName());
  const branches = pillars.map((pillar) => pillar.getEarthBranch().getName());
  const lines = [
    ...(八字信息
      ? [
          { text: [...stems, gender === 0 ? t("乾") : t("坤")].join(" "), size: 26, height: 35 },
          { text: branches.join(" "), size: 26, height: 30 },
          ...(ruleOfItsOwn ? [{ text: ruleOfItsOwn, size: 22, height: 30 }] : []),
        ]
      : []),
    ...(左上岁限 ? agesIn(shown).map((text) => ({ text, size: 22, height: 30 })) : []),
  ];
  // The first line stands below the heading, or takes its place when there is none. `y` then moves
  // on by the height of each line, so the order of `lines` is the order on the wheel: stems at
  // -439, branches at -404, the next line at -374.
  let y = 盘制信息 ? -439 : -489;
  return [
    ...(盘制信息
      ? [
          cornerLine("left", -484, system, 36),
          cornerLine("left", -479, rules.hc === 1 ? t("黄道") : t("赤道"), 26, 36 * system.length + 1),
        ]
      : []),
    ...lines.map(({ text, size, height }) => {
      const line = cornerLine("left", y, text, size);
      y += height;
      return line;
    }),
  ];
}

/** How long childhood lasts, which the hour decides too, and how old the person is in the year of the later moment. */
function agesIn(shown: ShownWheel): string[] {
  const { chart, flow, hourUnknown } = shown;
  const isWestern = chart.rules.suishu === 1;
  // Rounded to whole months before it is split, so that the months stay below 12: 9.99 years are
  // 120 months, thus 10 years and 0 months. 10.5 years are 126 months, told as 10 years and 6
  // months, or as 11岁 and 6 months when the first year already counts as one.
  const childhood = Math.round(12 * (chart.periods[0]?.years ?? 0));
  const [years, months] = [Math.floor(childhood / 12), childhood % 12];
  const ofChild = isWestern
    ? t("童限@years年@months个月", { years, months })
    : t("童限@years岁@months个月", { years: years + 1, months });
  const year = chartedYear({ pillars: flow.pillars, season: flow.lunar.getSolar() });
  // Only the number told depends on the way of counting. Whether it is told at all goes by
  // `flow.age` in both cases, through `isAlive`.
  const age = isWestern ? Math.floor(flow.exactAge) : flow.age;
  return [
    // The longest line stands where there is most room.
    ...(hourUnknown ? [] : [ofChild]),
    `${year}${flow.pillars[0]}`,
    ...(isAlive(shown) ? [t("@n岁", { n: age })] : []),
  ];
}

/** 难仇恩用: which stars harm and help the luminary that rules the life. */
const relations: Readonly<Record<string, readonly string[]>> = {
  日: ["木炁", "土计", "金水", "火罗"],
  月: ["土计", "火罗", "金水", "木炁"],
  水: ["土计", "火罗", "金", "木炁"],
  金: ["火罗", "木炁", "土计", "水孛"],
  火: ["水孛", "金", "木炁", "土计"],
  木: ["金", "土计", "水孛", "火罗"],
  土: ["木炁", "水孛", "火罗", "金"],
};

function upperRight({ chart, settings }: ShownWheel): Mark[] {
  const { life, body, governors, gender } = chart;
  const degree = gender === 1 && settings.xianshi.女命中心安身 ? body : life;
  // A luminary without an entry gives an empty list, and then only the label of its row is left.
  const ofDegree = relations[luminaryOf(degree.mansion)] ?? [];
  const ofPalace = relations[elementOfStar(governors[life.palace].star)] ?? [];
  // The place in the array sets the column, from x 389 on in steps of 25, with the label first.
  // Empty texts keep their column until the filter at the end drops them, so the others don't move
  // up.
  const row = (y: number, label: string, texts: readonly string[]) =>
    [label, ...texts].map((each, i) => write(t(each), { x: 389 + 25 * i, y }, 22, "textPrimary", { weight: 700 }));
  // Pairs are written one character below the other. For 水 the first row is 土火金木 and the second
  // 计罗炁, with a gap under 金, where `charAt(1)` is empty.
  const nth = (stars: readonly string[], place: number) => stars.map((pair) => pair.charAt(place));
  return [
    cornerLine("right", -494, `${t("安身")} ${spotText(body)}`),
    cornerLine("right", -464, `${t("立命")} ${spotText(life)}`),
    ...row(-434, "", [text("难"), text("仇"), text("恩"), text("用")]),
    ...row(-404, text("度"), nth(ofDegree, 0)),
    ...row(-374, "", nth(ofDegree, 1)),
    ...row(-349, text("宫"), nth(ofPalace, 0)),
    ...row(-319, "", nth(ofPalace, 1)),
  ].filter((mark) => mark.kind !== "text" || mark.text);
}

/** 壁12.75 戌21.91 */
const spotText = ({ mansion, inMansion, palace, inPalace }: Spot) =>
  `${t(mansion)}${degreeText(inMansion)} ${palace}${degreeText(inPalace)}`;

/**
 * Two decimals and at least two digits before the point: 1.5 becomes 01.50.
 */
export const degreeText = (degree: number) => degree.toFixed(2).padStart(5, "0");

function lowerRight({ chart, hourUnknown, place, isAnonymous }: ShownWheel): Mark[] {
  const { rises, isDay, isBySun, horizon } = chart;
  const rise = (label: string, time: WallTime | undefined) => `${label} ${time ? clockText(time).slice(-5) : "—"}`;
  // An anonymous wheel leaves out the rising and setting times and the coordinates along with the
  // name, as these would tell the place too. An unknown place is said to be unknown, but only when
  // the wheel is not anonymous.
  const lines = isAnonymous
    ? []
    : place === undefined
      ? [t("未知地")]
      : [
          rise(t("日出"), rises.sunrise),
          rise(t("日落"), rises.sunset),
          rise(t("月出"), rises.moonrise),
          rise(t("月落"), rises.moonset),
          `${t("经度")} ${Math.trunc(horizon.longitude)}° ${t("纬度")} ${Math.trunc(horizon.latitude)}°`,
          place,
        ];
  // Day or night needs the hour, so that line goes without it. The others don't move up: they
  // start at 320, and with all seven the place stands at 500.
  return [
    ...(hourUnknown ? [] : [cornerLine("right", 290, isDay ? t("昼生") : t("夜生"), 24)]),
    ...[isBySun ? t("真太阳时") : t("标准时间"), ...lines].map((text, i) => cornerLine("right", 320 + 30 * i, text)),
  ];
}
