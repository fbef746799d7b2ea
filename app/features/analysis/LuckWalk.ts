import { makeAutoObservable } from "mobx";
import type { Columns } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { noRelations } from "#app/charts/fourPillars/lines/relationsBetween.ts";
import type { LevelName } from "#app/charts/fourPillars/luck/stripLevels.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import type { GanZhiRelationResponse } from "#contract/baseChart.ts";
import type { Life } from "./Life.ts";
import { luckOfYear } from "./luckOfYear.ts";
import { type Choice, type Step, type TimeLevel, timeLevels } from "./Step.ts";
import { shownRelations } from "./shownRelations.ts";

/** The pause after which the neighbours of what was tapped are asked for. */
const REST = 300;

/** Leads through the luck of a life, from its years down to ten minutes. A step shows whole or not at all. */
export class LuckWalk {
  /** The same for what stands far below the pillars. It follows a frame later, so that a tap answers at once. */
  laterStep: Step;
  /** What was tapped and does not show yet. */
  private wanted: Partial<Choice> = {};
  private readonly latest = new Latest();
  private stopAskingAhead: Cancel = () => {};

  private constructor(
    readonly life: Life,
    /** Where the walk stands. */
    public step: Step,
  ) {
    this.laterStep = step;
    makeAutoObservable(this, {}, { deep: false });
  }

  /** Begins where another walk stood, if this life has that year, else in the present. Undefined when that fails. */
  static async begin(life: Life, last?: Step): Promise<LuckWalk | undefined> {
    const isKept = last && luckOfYear(life.chart, last.beside.luck.liuNian.year);
    const choice = isKept ? choiceIn(last) : { year: presentYear(life), isPresent: true };
    await life.load(choice);
    const step = life.stepTo(choice);
    return step && new LuckWalk(life, step);
  }

  /** What is selected lights up at once. */
  get year(): number {
    return this.wanted.year ?? this.step.beside.luck.liuNian.year;
  }

  /** Where the strip of a level stands. */
  stepIn(level: TimeLevel): Step {
    return level === "month" ? this.step : this.laterStep;
  }

  placeIn(level: TimeLevel): number {
    return this.wanted[level] ?? this.stepIn(level).places[level];
  }

  get hasTaiMingShen(): boolean {
    return this.wanted.hasTaiMingShen ?? this.step.beside.hasTaiMingShen;
  }

  get columns(): Columns {
    return this.life.columns(this.step.beside);
  }

  /** The lines between the columns. */
  get relations(): GanZhiRelationResponse {
    const { columns, life, step } = this;
    const { config } = locator.get(SettingController);
    return shownRelations(life.relations(step.beside) ?? noRelations, columns, step.beside.luck, config);
  }

  /** Selects a calendar year, or a place in a strip below it. True when it shows. */
  async select(level: LevelName, value: number): Promise<boolean> {
    const choice = this.choiceOf(level, value);
    if (!choice || !(await this.go(choice))) return false;
    this.stopAskingAhead = platform.clock.after(REST, () => {
      for (const neighbour of [value - 1, value + 1]) this.ask(level, neighbour);
    });
    return true;
  }

  showTaiMingShen(isOn: boolean): Promise<boolean> {
    return this.go({ ...choiceIn(this.step), hasTaiMingShen: isOn });
  }

  /** Asks for what will show if this is selected next. */
  ask(level: LevelName, value: number) {
    const choice = this.choiceOf(level, value);
    if (choice) void this.life.load(choice, this.step);
  }

  dispose() {
    this.latest.drop();
    this.stopAskingAhead();
  }

  /** Undefined where nothing stands. */
  private choiceOf(level: LevelName, value: number): Choice | undefined {
    if (level === "year") return luckOfYear(this.life.chart, value) && { year: value };
    if (!this.step.strips[level][value]) return undefined;
    const above = timeLevels.slice(0, timeLevels.indexOf(level)).map((each) => [each, this.placeIn(each)]);
    const hasMonth = level !== "minute" || this.step.beside.month !== undefined;
    return { year: this.year, ...Object.fromEntries(above), [level]: value, hasMonth };
  }

  private async go(choice: Choice): Promise<boolean> {
    this.stopAskingAhead();
    this.latest.drop();
    this.wanted = choice;
    // What is known shows at once, so that everything is drawn but once.
    if (this.arrive(choice)) return true;
    if (!(await this.latest.of(this.life.load(choice, this.step).then(() => true)))) return false;
    if (this.arrive(choice)) return true;
    this.wanted = {};
    SnackbarUtil.showError(t("加载失败，请重试"));
    return false;
  }

  private arrive(choice: Choice): boolean {
    const step = this.life.stepTo(choice, this.step);
    if (!step) return false;
    this.step = step;
    afterPaint(() => this.follow(choice, step));
    return true;
  }

  private follow(choice: Choice, step: Step) {
    this.laterStep = step;
    if (this.wanted === choice) this.wanted = {};
  }
}

const choiceIn = ({ beside: { luck, month, hasTaiMingShen }, places }: Step): Choice => ({
  year: luck.liuNian.year,
  ...places,
  hasMonth: month !== undefined,
  hasTaiMingShen,
});

const presentYear = ({ chart }: Life): number =>
  chart.daYunList.flatMap(({ liuNianList }) => liuNianList).find(({ check }) => check === 1)?.year ?? 0;
