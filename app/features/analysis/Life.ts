import type { Columns } from "#app/charts/fourPillars/PillarGrid.ts";
import { relationsBetween } from "#app/charts/fourPillars/relationsBetween.ts";
import { Answers } from "#app/core/Answers.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import type { LiuYueItem, MdhmResponse, XiPanResponse } from "#contract/analysis.ts";
import type { GanZhiRelationResponse } from "#contract/baseChart.ts";
import { type Beside, columnsOf } from "./columnsOf.ts";
import { type LuckOfYear, luckOfYear } from "./luckOfYear.ts";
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

  /** What shows after a choice; undefined when some of it could not be loaded. */
  async stepTo(choice: Choice, from?: Step, isPresent = false): Promise<Step | undefined> {
    const luck = luckOfYear(this.chart, choice.year);
    if (!luck) return undefined;
    const { month = 0, hasMonth, hasTaiMingShen = false } = choice;
    const besideOf = (months: readonly LiuYueItem[] = []): Beside => {
      return { luck, month: hasMonth ? months[month] : undefined, hasTaiMingShen };
    };
    const near = from?.beside.luck.liuNian === luck.liuNian ? from : undefined;
    // With an hour all its minutes are known.
    const isKnown = near && (["month", "day", "hour"] as const).every((level) => choice[level] === near.places[level]);
    // The lines need not wait for the times where the columns are known.
    const [times] = await Promise.all([
      isKnown ? near.times : this.loadTimes(luck, choice, isPresent),
      this.loadRelations(besideOf(near?.times.liuYueList)),
    ]);
    if (!times) return undefined;
    const beside = besideOf(times.liuYueList);
    await this.loadRelations(beside);
    return this.relations(beside) && stepTo(choice, beside, times, from);
  }

  columns(beside: Beside): Columns {
    return columnsOf(this.chart, beside, locator.get(SettingController).config);
  }

  /** The lines between the columns, once they are known. */
  relations(beside: Beside): GanZhiRelationResponse | undefined {
    return this.answers.answerTo(relationsBetween(this.columns(beside).shown));
  }

  loadRelations(beside: Beside) {
    return this.answers.load([relationsBetween(this.columns(beside).shown)]);
  }

  private async loadTimes(
    { daYunIndex, yearIndex }: LuckOfYear,
    { month: monthIndex, day: dayIndex, hour: hourIndex, minute: minuteIndex }: Choice,
    isPresent: boolean,
  ): Promise<MdhmResponse | undefined> {
    const question = XiPanService.getMdhm(this.archiveId, {
      ...{ offsetHour: this.offsetHour, check: isPresent ? 1 : 0 },
      ...{ daYunIndex, yearIndex, monthIndex, dayIndex, hourIndex, minuteIndex },
    });
    await this.answers.load([question]);
    return this.answers.answerTo(question);
  }
}
