import type { ZiweiAnalysisRequest } from "#contract/ziweiAnalysis.ts";
import {
  type BrightnessEnum,
  EARTHLY_BRANCHES,
  FIVE_ELEMENTS_NUMBERS,
  type FunctionalStar,
  getPalace,
  HEAVENLY_STEMS,
  isChildhood,
  type Pillar,
  type StarType,
  type ZiweiChartVM,
  type ZiweiFlowSelection,
} from "#engines/zuvra/index.ts";

type Star = ZiweiAnalysisRequest["chart"]["palaces"][number]["stars"][number];

/** What the server is told of a chart, of what is chosen on it, and of the age in the present year. */
export function ziweiAnalysisRequest(
  chart: ZiweiChartVM,
  selection: ZiweiFlowSelection,
  currentAge: number,
): ZiweiAnalysisRequest {
  const { decadal, yearly, monthly } = selection;
  const { year, month, day } = chart.lunarDate;
  const soul = getPalace(chart, "命宫");
  const emperor = chart.palaces.find(({ majorStars }) => majorStars.some(({ name }) => name === "紫微")) ?? soul;
  const decades = [...chart.palaces].sort((one, other) => one.decadalRange[0] - other.decadalRange[0]);
  const chosen = decadal && !isChildhood(decadal) ? decadal.palaceIndex : undefined;
  const indexOf = (isDecade: (decade: (typeof decades)[number]) => boolean) => {
    const index = decades.findIndex(isDecade);
    return index < 0 ? undefined : index;
  };
  const daXianIndex = indexOf(({ index }) => index === chosen);
  const isCurrent = ({ decadalRange: [start, end] }: (typeof decades)[number]) =>
    start <= currentAge && currentAge <= end;
  return {
    chart: {
      birthInfo: {
        year: chart.birthDateTime.year,
        month: chart.birthDateTime.month,
        day: chart.birthDateTime.day,
        hour: chart.birthDateTime.hour,
        gender: chart.gender === "女" ? "female" : "male",
        name: "",
      },
      lunarInfo: {
        lunarYear: year,
        lunarMonth: Math.abs(month),
        lunarDay: day,
        yearStem: stemOf(chart.year),
        yearBranch: branchOf(chart.year),
        isLeapMonth: month < 0,
      },
      mingGongBranch: branchOf(soul),
      shenGongBranch: branchOf(getPalace(chart, "身宫")),
      wuxingJu: FIVE_ELEMENTS_NUMBERS[chart.fiveElementClass],
      wuxingJuName: chart.fiveElementClass,
      ziweiPos: branchOf(emperor),
      palaces: chart.palaces.map((palace) => ({
        branch: branchOf(palace),
        stem: stemOf(palace),
        name: palace.name,
        stars: [...palace.majorStars, ...palace.minorStars, ...palace.adjectiveStars].map(starOf),
        daXianAge: palace.decadalRange,
        isCurrentDaXian: palace.index === chosen,
        isMingGong: palace === soul,
        isShenGong: palace.isBodyPalace,
      })),
      daXians: decades.map((palace, index) => ({
        index,
        palaceIndex: palace.index,
        startAge: palace.decadalRange[0],
        endAge: palace.decadalRange[1],
        ganZhi: palace.heavenlyStem + palace.earthlyBranch,
        palaceBranch: branchOf(palace),
        palaceName: palace.name,
      })),
      currentAge,
      currentDaXianIndex: indexOf(isCurrent) ?? daXianIndex,
    },
    view: monthly ? "liuyue" : yearly ? "liunian" : chosen === undefined ? "mingpan" : "daxian",
    daXianIndex,
    liunianYear: yearly?.startDate.year,
  };
}

const stemOf = ({ heavenlyStem }: Pillar) => HEAVENLY_STEMS.indexOf(heavenlyStem);
const branchOf = ({ earthlyBranch }: Pillar) => EARTHLY_BRANCHES.indexOf(earthlyBranch);

const types: Readonly<Record<StarType, Star["type"]>> = {
  major: "major",
  soft: "lucky",
  helper: "lucky",
  luCun: "lucky",
  tianMa: "lucky",
  tough: "sha",
  flower: "minor",
  adjective: "minor",
};

const starOf = ({ displayTitle, type, mutagen, brightness }: FunctionalStar): Star => ({
  name: displayTitle,
  type: types[type],
  siHua: mutagen ?? "",
  brightness: brightnessOf(brightness),
});

function brightnessOf(brightness: BrightnessEnum | undefined): Star["brightness"] {
  if (!brightness || "利平地".includes(brightness)) return "normal";
  return "庙旺得".includes(brightness) ? "bright" : "dim";
}
