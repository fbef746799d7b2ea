import { makeAutoObservable, reaction } from "mobx";
import type { Question } from "#app/core/Answers.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { platform } from "#app/platform/platform.ts";
import type { ZiweiAnalysis } from "#contract/ziweiAnalysis.ts";
import { ziweiAnalysisRequest } from "#contract/ziweiAnalysisRequest.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import {
  type FunctionalPalace,
  getPalace,
  isChildhood,
  PALACE_TITLES,
  type ZiweiChartVM,
} from "#engines/zuvra/index.ts";
import type { ChartSelection } from "../ChartSelection.ts";
import { Inquiry } from "./Inquiry.ts";

/** What the old books say of a star in a palace. */
export interface ClassicQuestion extends Question<string> {
  readonly star: string;
  readonly brightness: string | undefined;
  /** The star stands across. */
  readonly isBorrowed: boolean;
  readonly palaceTitle: string;
  readonly branch: string;
}

/** What is read below a chart: one of the twelve palaces, as it is in the part of the life that is chosen. */
export class ReadingState {
  /** Counted from 命宫. */
  tabIndex = 0;
  /** What follows from rules, or what is written in old books. */
  way: "helper" | "classic" = "helper";
  readonly analysis = new Inquiry<ZiweiAnalysis>(() => [this.analysisQuestion]);
  readonly classics = new Inquiry<string, ClassicQuestion>(() => this.classicQuestions);

  constructor(
    private readonly chart: () => ZiweiChartVM,
    private readonly selection: ChartSelection,
  ) {
    makeAutoObservable<this, "chart">(this, { chart: false }, { deep: false });
  }

  /** Goes back to 命宫 with every other layer, until the function that it returns is called. */
  follow(): () => void {
    return reaction(
      () => this.layer,
      () => this.selectTab(0),
    );
  }

  selectTab(index: number) {
    this.tabIndex = index;
  }

  choose(way: ReadingState["way"]) {
    this.way = way;
  }

  /** Months and what is below them are read by their year. */
  get layer(): "natal" | "decadal" | "yearly" {
    const { decadal, yearly } = this.selection.flows;
    if (yearly) return "yearly";
    return decadal && !isChildhood(decadal) ? "decadal" : "natal";
  }

  get palace(): FunctionalPalace {
    const seat = this.layer === "natal" ? undefined : this.selection.flows[this.layer];
    const first = seat?.palaceIndex ?? getPalace(this.chart(), "命宫").index;
    return this.at(first - this.tabIndex);
  }

  /** 兄弟宫, 大限兄弟宫 or 流年兄弟宫. */
  get palaceTitle(): string {
    return { natal: "", decadal: "大限", yearly: "流年" }[this.layer] + PALACE_TITLES[this.tabIndex];
  }

  /** The years of what is chosen. */
  get years(): readonly string[] {
    const { flows, flowBundle } = this.selection;
    if (this.layer === "natal") return [];
    if (flows.yearly) return [flows.yearly.label];
    return [flowBundle.yearly[0], flowBundle.yearly.at(-1)].flatMap((year) => year?.label ?? []);
  }

  /** The stars of the palace. One without major stars is read by those across. */
  get stars() {
    const isBorrowed = this.palace.majorStars.length === 0;
    const { majorStars, minorStars } = isBorrowed ? this.at(this.palace.index + 6) : this.palace;
    return {
      isBorrowed,
      major: majorStars,
      soft: minorStars.filter(({ type }) => type !== "tough"),
      tough: minorStars.filter(({ type }) => type === "tough"),
    };
  }

  private at(index: number) {
    return this.chart().palaces[modulo(index, 12)] as FunctionalPalace;
  }

  private get analysisQuestion() {
    const { decadal, yearly } = this.selection.flows;
    const chart = this.chart();
    const { year, month, day } = platform.clock.local();
    const age = Solar.fromYmd(year, month, day).getLunar().year - chart.lunarDate.year + 1;
    const request = ziweiAnalysisRequest(chart, { decadal, yearly }, age);
    return { key: inScript(JSON.stringify(request)), ask: () => InfoApi.ziweiAnalysisOverview(request) };
  }

  private get classicQuestions(): readonly ClassicQuestion[] {
    const { palace, palaceTitle } = this;
    const { isBorrowed, major, soft, tough } = this.stars;
    return [...major, ...soft, ...tough].map(({ displayTitle: star, brightness }) => {
      const shown = { star, brightness, isBorrowed, palaceTitle, branch: palace.earthlyBranch };
      const data = `${star},${PALACE_TITLES[this.tabIndex]}`;
      const ask = () => InfoApi.getExplain({ type: "ziweiguji", data });
      return { ...shown, key: inScript(JSON.stringify(shown)), ask };
    });
  }
}

/** The server answers in the script of its reader. */
const inScript = (question: string) => `${AppTranslations.locale.region} ${question}`;
