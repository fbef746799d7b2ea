import type { Columns } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { relationsBetween } from "#app/charts/fourPillars/lines/relationsBetween.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Answers, type Question } from "#app/core/tasks/Answers.ts";
import type { LiuYueItem, MdhmResponse, XiPanResponse } from "#contract/analysis.ts";
import type { GanZhiRelationResponse } from "#contract/baseChart.ts";
import { type Beside, columnsOf } from "./columnsOf.ts";
import { luckOfYear } from "./luckOfYear.ts";
import { type Choice, type Step, stepTo } from "./Step.ts";
import { XiPanService } from "./XiPanService.ts";

/** A chart, and what the server has told about its luck. Both are asked for anew together. */
export class Life {
  private readonly answers = new Answers();

  constructor(
    readonly chart: XiPanResponse,
    private readonly archiveId: string,
    private readonly offsetHour: number,
  ) {}

  /** What shows after a choice; undefined as long as some of it is not known. */
  stepTo(choice: Choice, from?: Step): Step | undefined {
    const times = knownTimes(choice, from) ?? this.answers.answerTo(this.timesOf(choice));
    const beside = times && this.besideOf(choice, times.liuYueList);
    return beside && this.relations(beside) && stepTo(this.chart.zhuList, choice, beside, times, from);
  }

  /** Asks for all that a choice shows. */
  async load(choice: Choice, from?: Step) {
    const times = knownTimes(choice, from) ? [] : [this.timesOf(choice)];
    // The lines need not wait for the times where the months are known.
    const months = from?.beside.luck.liuNian.year === choice.year ? from.times.liuYueList : [];
    await Promise.all([this.answers.load(times), this.loadRelations(this.besideOf(choice, months))]);
    await this.loadRelations(this.besideOf(choice, this.answers.answerTo(this.timesOf(choice))?.liuYueList ?? months));
  }

  columns(beside: Beside): Columns {
    return columnsOf(this.chart, beside, locator.get(SettingController).config);
  }

  /** The lines between the columns, once they are known. */
  relations(beside: Beside): GanZhiRelationResponse | undefined {
    return this.answers.answerTo(relationsBetween(this.columns(beside).shown));
  }

  async loadRelations(beside: Beside | undefined) {
    if (beside) await this.answers.load([relationsBetween(this.columns(beside).shown)]);
  }

  private besideOf(choice: Choice, months: readonly LiuYueItem[]): Beside | undefined {
    const { year, month = 0, hasMonth, hasTaiMingShen = false } = choice;
    const luck = luckOfYear(this.chart, year);
    return luck && { luck, month: hasMonth ? months[month] : undefined, hasTaiMingShen };
  }

  private timesOf(choice: Choice): Question<MdhmResponse> {
    const { daYunIndex, yearIndex } = luckOfYear(this.chart, choice.year) ?? {};
    const { month: monthIndex, day: dayIndex, hour: hourIndex, minute: minuteIndex, isPresent } = choice;
    return XiPanService.getMdhm(this.archiveId, {
      ...{ offsetHour: this.offsetHour, check: isPresent ? 1 : 0 },
      ...{ daYunIndex, yearIndex, monthIndex, dayIndex, hourIndex, minuteIndex },
    });
  }
}

/** With an hour all its minutes are known. */
function knownTimes(choice: Choice, from: Step | undefined): MdhmResponse | undefined {
  const isSame =
    choice.year === from?.beside.luck.liuNian.year &&
    (["month", "day", "hour"] as const).every((level) => choice[level] === from.places[level]);
  return isSame ? from.times : undefined;
}
