/*
 * Writes what stands in the twelve palaces: branch, ruling star, house name, and a trigram or the
 * 加盘 signs. `branchAngle` gives the start of a sector of 30 degrees, so adding 15 reaches its
 * middle. When the later moment is shown, names, rulers and signs move inwards and the innermost
 * extra row is left out. `houseAngles` and `signsOfPillars` serve the large wheel as well.
 */
import { t } from "#app/core/i18n/t.ts";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES, type Branch } from "#engines/zhengyu/index.ts";
import { voidAndSolid } from "../voidAndSolid.ts";
import { angleOf, branchAngle } from "./angles.ts";
import { type Mark, write } from "./Mark.ts";
import { pillarsOf, type ShownWheel } from "./ShownWheel.ts";

/**
 * One character for each branch, in the order of BRANCHES, as it is read by the same index.
 */
const TRIGRAMS = "坎艮艮震巽巽离坤坤兑乾乾";

/** What the palaces are called, what they speak of and who rules them. */
export const palacesOf = (shown: ShownWheel): Mark[] => [
  ...houseNames(shown),
  ...BRANCHES.flatMap((branch, i) => {
    const { showsFlow, settings, chart } = shown;
    const middle = branchAngle(shown, branch) + 15;
    const at = (radius: number) => polar(middle, radius);
    return [
      write(branch, at(78), 23, "textPrimary"),
      write(t(chart.governors[branch].star), at(showsFlow ? 110 : 150), 23, "textPrimary"),
      ...(showsFlow
        ? []
        : settings.xianshi.显示加盘
          ? overlaid(shown, i)
          : [write(t(TRIGRAMS.charAt(i)), at(115), 23, "textPrimary")]),
    ];
  }),
  ...signsOfPillars(shown, shown.showsFlow ? 120 : 155),
];

/** Where the twelve houses have their middle. */
export const houseAngles = (shown: ShownWheel) => {
  const { houses, periods } = shown.chart;
  // Houses with their own centres follow the sky; without them each name stands in the middle of a
  // whole palace.
  return houses
    ? houses.map(({ name, centre }) => ({ name, middle: angleOf(shown, centre) }))
    : periods.map(({ name, palace }) => ({ name, middle: branchAngle(shown, palace) + 15 }));
};

function houseNames(shown: ShownWheel): Mark[] {
  const radius = shown.showsFlow ? 150 : 195;
  // The two characters of a name stand on either side of its middle: around 75 at 68.6 and 81.4. A
  // third would fall on the second.
  return houseAngles(shown).flatMap(({ name, middle }) =>
    Array.from(t(name), (character, i) =>
      write(character, polar(middle + (i ? 6.4 : -6.4), radius), 25, "textPrimary", {
        weight: name === "命宫" ? 700 : 400,
      }),
    ),
  );
}

/** 加盘: the branches counted from 卯 in the life palace, one way and the other. */
function overlaid(shown: ShownWheel, place: number): Mark[] {
  // `place` has to be an index of BRANCHES, from 0 to 11.
  const start = branchAngle(shown, BRANCHES[place] as Branch);
  // For 加, 15 is a full round of 12 and the index 3 of 卯, so the life palace itself gets 卯. The
  // full round also keeps the index from becoming negative when `place` is smaller than `life`.
  const life = BRANCHES.indexOf(shown.chart.life.palace);
  return [
    { word: t("加"), branch: BRANCHES[(place + 15 - life) % 12], angle: start + 22 },
    { word: t("关"), branch: BRANCHES[(15 - place) % 12], angle: start + 8 },
  ].flatMap(({ word, branch = "", angle }) => [
    write(branch, polar(angle, 125), 18, "textPrimary"),
    write(word, polar(angle, 102), 18, "textPrimary"),
  ]);
}

/** 显示虚实: at the edges of the palaces that the pillars fill or leave empty. */
export function signsOfPillars(shown: ShownWheel, radius: number): Mark[] {
  if (!shown.settings.xianshi.显示虚实) return [];
  const { solid, empty } = voidAndSolid(pillarsOf(shown));
  const sign = (text: string, within: number) => (branch: Branch) =>
    write(text, polar(branchAngle(shown, branch) + within, radius), 24, "textPrimary");
  // Several pillars can name the same branch, and the sets keep a sign from being painted twice. A
  // plus stands 5 degrees after the start of the palace and a minus 5 before its end, so both fit
  // into one.
  return [...[...new Set(solid)].map(sign("+", 5)), ...[...new Set(empty)].map(sign("−", 25))];
}
