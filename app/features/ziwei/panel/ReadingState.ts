import { makeAutoObservable, reaction } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { Inquiry } from "#app/core/tasks/Inquiry.ts";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { platform } from "#app/platform/platform.ts";
import type { ZiweiAnalysis } from "#contract/ziweiAnalysis.ts";
import { ziweiAnalysisRequest } from "#contract/ziweiAnalysisRequest.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import {
  decadalItems,
  type FunctionalPalace,
  getPalace,
  isChildhood,
  PALACE_TITLES,
  yearlyItems,
  type ZiweiFlowItemVM,
} from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";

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

  private drawn: ShownChart | undefined;

  constructor(private readonly latest: () => ShownChart) {
    makeAutoObservable<this, "latest">(this, { latest: false }, { deep: false });
  }

  /** Stays behind the chart until that is drawn anew, and then begins with 命宫 if it is another layer. */
  follow(): () => void {
    const follow = (shown: ShownChart) => {
      const { layer } = this;
      this.drawn = shown;
      if (layer !== this.layer) this.selectTab(0);
    };
    return reaction(this.latest, follow, { fireImmediately: true, scheduler: afterPaint });
  }

  get shown(): ShownChart {
    return this.drawn ?? this.latest();
  }

  selectTab(index: number) {
    this.tabIndex = index;
  }

  choose(way: ReadingState["way"]) {
    this.way = way;
  }

  get decades(): readonly ZiweiFlowItemVM[] {
    return decadalItems(this.shown.chart).filter((item) => !isChildhood(item));
  }

  /** The decade that is chosen. */
  get decade(): ZiweiFlowItemVM | undefined {
    const { decadal } = this.shown.selection;
    return isChildhood(decadal) ? undefined : decadal;
  }

  /** The years of the decade. */
  get years(): readonly ZiweiFlowItemVM[] {
    return this.decade ? yearlyItems(this.shown.chart, this.decade) : [];
  }

  /** Months and what is below them are read by their year. */
  get layer(): "natal" | "decadal" | "yearly" {
    if (this.shown.selection.yearly) return "yearly";
    return this.decade ? "decadal" : "natal";
  }

  get palace(): FunctionalPalace {
    const { chart, selection } = this.shown;
    const first = selection.yearly ?? this.decade;
    return this.at((first?.palaceIndex ?? getPalace(chart, "命宫").index) - this.tabIndex);
  }

  /** 兄弟宫, 大限兄弟宫 or 流年兄弟宫. */
  get palaceTitle(): string {
    return { natal: "", decadal: "大限", yearly: "流年" }[this.layer] + PALACE_TITLES[this.tabIndex];
  }

  /** 2025, or 2023-2032. */
  get yearRange(): string | undefined {
    const { yearly } = this.shown.selection;
    return yearly?.label ?? (this.decade && `${this.years[0]?.label}-${this.years.at(-1)?.label}`);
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
    return this.shown.chart.palaces[modulo(index, 12)] as FunctionalPalace;
  }

  private get analysisQuestion() {
    const { chart, selection } = this.shown;
    const { decadal, yearly } = selection;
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
