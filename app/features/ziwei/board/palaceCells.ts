import {
  type ActiveFlows,
  buildActiveFlows,
  decadalItems,
  type FlowLayer,
  type FlowStar,
  type FunctionalPalace,
  getChangSheng12,
  isChildhood,
  monthlyItems,
  PALACE_LETTERS,
  PALACE_NAMES,
  type PalaceMark,
  type PalaceName,
  type StarName,
  yearlyItems,
  type ZiweiFlowItemVM,
} from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";
import { showsFlowStar } from "../ZiweiChartDisplaySettings.ts";
import { type ShownStar, shownStars } from "./shownStars.ts";

/** A star of a part of the life: 年禄. */
interface ZiweiFlowStarLabel {
  readonly type: FlowLayer;
  readonly star: FlowStar;
}

/** A year of the life. */
export interface YearAndAge {
  readonly year: string;
  readonly age: number | undefined;
}

/** Everything that a palace of a board shows. */
export interface PalaceCell extends Pick<ShownChart, "school" | "display"> {
  readonly palace: FunctionalPalace;
  /** One of 三方四正, when they are marked with colours. */
  readonly sanfang: "selected" | "related" | undefined;
  readonly marks: readonly PalaceMark[];
  readonly stars: readonly ShownStar[];
  readonly flowStarLabels: readonly ZiweiFlowStarLabel[];
  /** What the palace is to each part of the life. */
  readonly flowPalaceNames: { readonly [Layer in FlowLayer]?: PalaceName };
  /** 夫之迁: what it is to the palace that was tapped. */
  readonly relationLabel: string | undefined;
  /** 正月丙 */
  readonly monthStemLabel: string | undefined;
  /** An empty text shows nothing. */
  readonly changshengText: string;
  readonly boShiText: StarName;
  readonly jiangQianText: StarName;
  readonly suiQianText: StarName;
  readonly decadalSelected: boolean;
  readonly yearlySelected: boolean;
  /** A decade lies over the chart; 童限 only does with one of its years. */
  readonly decadalInEffect: boolean;
  /** The years of the decade whose branch is here. */
  readonly years: readonly YearAndAge[];
  /** What 飞星 writes of them beside the palace's name. */
  readonly feixingFooterYear: YearAndAge | undefined;
}

/** The palaces of a chart from 寅 on. */
export function palaceCells(shown: ShownChart): readonly PalaceCell[] {
  const { chart, school, display, selection } = shown;
  const { decadal, yearly } = selection;
  const flows = buildActiveFlows(chart, selection);
  const decades = decadalItems(chart);
  const firstDecade = decades[1] as ZiweiFlowItemVM;
  const years = yearlyItems(chart, decadal ?? firstDecade);
  const isChildhoodAlone = isChildhood(decadal) && !yearly;
  const feixingYears = isChildhoodAlone ? yearlyItems(chart, firstDecade) : years;
  const months = yearly && !selection.monthly ? monthlyItems(chart, yearly.startDate.year) : [];
  const decadalInEffect = decadal !== undefined && (school !== "三合" || !isChildhoodAlone);
  const changsheng = changsheng12(shown);
  const rings = flowRings(shown, flows);
  return chart.palaces.map((palace) => {
    const { index } = palace;
    const here = (items: readonly ZiweiFlowItemVM[]) => items.filter(({ palaceIndex }) => palaceIndex === index);
    const month = here(months).find(({ leapHalfLabel }) => !leapHalfLabel);
    return {
      school,
      display,
      palace,
      sanfang: sanfangOf(shown, index),
      marks: marksOf(shown, palace, decadalInEffect),
      stars: shownStars(shown, flows, palace),
      flowStarLabels: school === "三合" ? flowStarLabels(shown, flows, index) : [],
      flowPalaceNames: Object.fromEntries(
        Object.entries(flows).map(([layer, flow]) => [layer, flow?.palaceNames[index]]),
      ),
      relationLabel: relationLabel(shown, flows, index),
      monthStemLabel: month && month.label + month.heavenlyStem,
      changshengText: changsheng[index] ?? "",
      boShiText: rings.boshi12?.[index] ?? palace.boshi12,
      jiangQianText: rings.jiangqian12?.[index] ?? palace.jiangqian12,
      suiQianText: rings.suiqian12?.[index] ?? palace.suiqian12,
      decadalSelected: decadal !== undefined,
      yearlySelected: yearly !== undefined,
      decadalInEffect,
      years: here(years).map(yearAndAge),
      feixingFooterYear: here(feixingYears).map(yearAndAge)[0],
    };
  });
}

const yearAndAge = ({ label, age }: ZiweiFlowItemVM): YearAndAge => ({ year: label, age });

function sanfangOf({ display, selectedPalaceIndex, palaceHighlighted }: ShownChart, index: number) {
  if (display.sanfangSizhengType !== 2 && !palaceHighlighted) return undefined;
  const distance = (index - selectedPalaceIndex + 12) % 12;
  return distance === 0 ? "selected" : [4, 6, 8].includes(distance) ? "related" : undefined;
}

function marksOf({ school, display }: ShownChart, palace: FunctionalPalace, decadalInEffect: boolean) {
  const isShown = {
    三合: { 来因: false, 身宫: !decadalInEffect },
    飞星: { 来因: display.showFeixingLaiyin, 身宫: display.showFeixingShengong },
    四化: { 来因: true, 身宫: false },
  }[school];
  const marks: PalaceMark[] = [];
  if (palace.isOriginalPalace && isShown.来因) marks.push("来因");
  if (palace.isBodyPalace && isShown.身宫) marks.push("身宫");
  return marks;
}

const flowLayers = ["decadal", "yearly", "smallLimit", "monthly", "daily", "hourly"] as const;

/** The further down the life is followed, the fewer layers above it keep their stars. */
function flowStarLabels({ display }: ShownChart, flows: ActiveFlows, index: number): ZiweiFlowStarLabel[] {
  const isShown = { decadal: !flows.daily, yearly: !flows.hourly };
  return flowLayers.flatMap((type) =>
    type in isShown && !isShown[type as keyof typeof isShown]
      ? []
      : (flows[type]?.stars[index] ?? []).flatMap((star) => (showsFlowStar(display, star) ? [{ type, star }] : [])),
  );
}

/** Palaces are called by what they are in the year, else in the decade, else from birth on. */
function relationLabel(shown: ShownChart, flows: ActiveFlows, index: number): string | undefined {
  const { chart, school, selectedPalaceIndex, palaceHighlighted } = shown;
  if (school === "四化" || !palaceHighlighted || flows.monthly || index === selectedPalaceIndex) return undefined;
  const names = (flows.yearly ?? flows.decadal)?.palaceNames ?? chart.palaces.map(({ name }) => name);
  const place = (at: number) => PALACE_NAMES.indexOf(names[at] as PalaceName);
  const [from, to] = [place(selectedPalaceIndex), place(index)];
  return `${PALACE_LETTERS[from]}之${PALACE_LETTERS[(to - from + 12) % 12]}`;
}

function changsheng12({ chart, display }: ShownChart): readonly StarName[] {
  if (!display.showSanheChangsheng) return [];
  const isForward = !display.sanheYinyangOrder || chart.isForward;
  return getChangSheng12(chart.fiveElementClass, isForward, display.changshengType);
}

/** The gods of the last part of the life that is chosen, as far as they follow it. */
function flowRings({ display }: ShownChart, flows: ActiveFlows) {
  const { boshi12, jiangqian12, suiqian12 } =
    flows.hourly ?? flows.daily ?? flows.monthly ?? flows.yearly ?? flows.decadal ?? {};
  return {
    boshi12: display.boshiFollowsFlow ? boshi12 : undefined,
    jiangqian12: display.jiangqianFollowsFlow ? jiangqian12 : undefined,
    suiqian12: display.suijianFollowsFlow ? suiqian12 : undefined,
  };
}
