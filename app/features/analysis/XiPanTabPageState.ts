import { compareStructural, makeAutoObservable, reaction } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import { LoadedChart } from "#app/charts/detail/LoadedChart.ts";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { PillarGrid } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { LUCK } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { StemsPin } from "#app/charts/fourPillars/grid/StemsPin.ts";
import { showCreateLifeEventDialog } from "#app/charts/fourPillars/lifeEvents/showCreateLifeEventDialog.tsx";
import { shownTips } from "#app/charts/fourPillars/luck/shownMeetings.ts";
import { type LevelName, stripLevels } from "#app/charts/fourPillars/luck/stripLevels.ts";
import type { XiPanResponse } from "#contract/analysis.ts";
import type { LifeTime } from "#contract/notes.ts";
import { ChuanGongUtil, type XipanRelationTip, XipanRelationUtil } from "#engines/bazi/index.ts";
import { Life } from "./Life.ts";
import { LuckWalk } from "./LuckWalk.ts";
import { tipsAt } from "./tipsAt.ts";
import { XiPanService } from "./XiPanService.ts";

/** The pause between a step and the pillars that light up because of it. */
const PAUSE = 300;

interface WalkedChart extends XiPanResponse {
  readonly walk: LuckWalk;
}

export class XiPanTabPageState implements DetailTab {
  readonly loaded: LoadedChart<WalkedChart>;
  readonly grid: PillarGrid;
  readonly stemsPin = new StemsPin("xipan_canggan_guding");
  isShenShaExpanded = false;
  /** Every year of the life stands below its periods of luck. */
  hasAllYears = false;
  private readonly stops: readonly (() => void)[];

  constructor(readonly record: ShownRecord) {
    makeAutoObservable(this, {}, { deep: false });
    this.loaded = new LoadedChart(record);
    this.grid = new PillarGrid(() => this.walk?.columns ?? { shown: [], natal: [] }, record);
    this.stops = [
      // In another order the pillars have other lines.
      reaction(
        () => this.grid.pillars,
        () => this.walk?.life.loadRelations(this.walk.step.beside),
      ),
      reaction(
        () => this.luck,
        (luck) => {
          record.luck = luck;
        },
        { equals: compareStructural },
      ),
    ];
  }

  load() {
    return this.loaded.load(this.ask());
  }

  /** 今 */
  returnToPresent() {
    this.record.taiJiMode = false;
    return this.loaded.load(this.ask(true));
  }

  get walk(): LuckWalk | undefined {
    return this.loaded.chart?.walk;
  }

  /** The branch from which the year spirits are counted, "" when there is none; undefined when nobody wants them. */
  get taiSui(): string | undefined {
    const { chuanGongYaYun, qiTaiSuiType } = this.grid.config;
    const dayStem = this.walk?.step.pillars[2]?.charAt(0) ?? "";
    const { daYunGanZhi, liuNianGanZhi } = this.luck;
    return chuanGongYaYun === 0
      ? undefined
      : (ChuanGongUtil.taiSuiBranch(dayStem, daYunGanZhi, qiTaiSuiType, liuNianGanZhi) ?? "");
  }

  /** Selects a calendar year, or a place in a strip below it. */
  async select(level: LevelName, value: number) {
    this.record.taiJiMode = false;
    this.grid.blink.stop();
    const { walk, grid } = this;
    if (!(await walk?.select(level, value))) return;
    const meetings = shownTips(tipsAt(walk?.step.pillars ?? [], stripLevels[level].place), grid.config).filter(
      ({ kind }) => kind !== 0,
    );
    if (meetings.length) this.grid.blink.start({ indexList: meetings.flatMap(({ indices }) => indices) }, PAUSE);
  }

  /** Lights up the characters of a tip where they stand. */
  show({ key, indices }: XipanRelationTip) {
    this.grid.blink.start({ indexList: indices, text: XipanRelationUtil.normalize(key) });
  }

  /** Keeps what happened in a year or a period of luck. */
  addLifeEvent(time: LifeTime) {
    void showCreateLifeEventDialog(this.record, time);
  }

  dispose() {
    this.loaded.dispose();
    this.walk?.dispose();
    this.grid.dispose();
    for (const stop of this.stops) stop();
  }

  private get luck(): ShownRecord["luck"] {
    const { pillars = [], beside } = this.walk?.step ?? {};
    return {
      daYunGanZhi: pillars[LUCK] ?? "",
      liuNianGanZhi: pillars[LUCK + 1] ?? "",
      isXiaoyun: beside?.luck.period.isXiaoYun === 1,
    };
  }

  private async ask(isPresent = false): Promise<WalkedChart | null> {
    const { archiveId, offsetHour } = this.record;
    const chart = await XiPanService.getXiPan(this.record);
    if (!chart) return null;
    this.record.hourUnknown = chart.hourUnknown;
    const walk = await LuckWalk.begin(new Life(chart, archiveId, offsetHour), isPresent ? undefined : this.walk?.step);
    if (!walk) return null;
    this.walk?.dispose();
    return { ...chart, walk };
  }
}
