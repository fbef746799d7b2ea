import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import {
  automaticMutagenLayers,
  buildFlowBundle,
  buildTodayFlowSelection,
  getPalace,
  isSameFlowItem,
  mutagenLayersForSelection,
  type ZiweiChartVM,
  type ZiweiFlowBundleVM,
  type ZiweiFlowItemVM,
  type ZiweiFlowSelection,
  type ZiweiMutagenLayer,
} from "#engines/zuvra/index.ts";
import { FLOW_LEVELS, flowSelectionOn } from "./flowSelectionOn.ts";

/** What is chosen on a chart: a part of the life, a palace, and the layers whose transformations are shown. */
export class ChartSelection {
  palaceHighlighted = false;
  /** Counts the jumps to the present, after which the rows show what is chosen. */
  todayJumpVersion = 0;
  /** On the chart for which it was chosen; the settings may have changed that since. */
  private chosen: { flows: ZiweiFlowSelection; on?: ZiweiChartVM } = { flows: {} };
  private tappedPalace: number | undefined;
  private layer: ZiweiMutagenLayer | undefined;

  constructor(private readonly chart: () => ZiweiChartVM) {
    makeAutoObservable<this, "chart">(this, { chart: false }, { deep: false });
  }

  get flows(): ZiweiFlowSelection {
    const { flows, on } = this.chosen;
    const chart = this.chart();
    return on === chart ? flows : flowSelectionOn(chart, platform.clock.local(), flows);
  }

  /** What there is to choose from. */
  get flowBundle(): ZiweiFlowBundleVM {
    return buildFlowBundle(this.chart(), platform.clock.local(), this.flows);
  }

  /** The palace that was tapped, else the 命宫 of what flows. */
  get palaceIndex(): number {
    const { decadal, yearly, monthly, daily, hourly } = this.flows;
    const flow = hourly ?? daily ?? monthly ?? yearly ?? decadal;
    return this.tappedPalace ?? flow?.palaceIndex ?? getPalace(this.chart(), "命宫").index;
  }

  /** The layers whose transformations are shown. As long as nobody chose, they go with the part of the life. */
  get mutagenLayers(): readonly ZiweiMutagenLayer[] {
    const layers = automaticMutagenLayers(this.flows);
    if (!layers.length) return ["natal"];
    return this.layer ? mutagenLayersForSelection(this.layer) : layers;
  }

  /** Chooses a part of the life; a second time takes it back. */
  toggleFlow(item: ZiweiFlowItemVM) {
    const above = FLOW_LEVELS.slice(0, FLOW_LEVELS.indexOf(item.level));
    const kept = Object.fromEntries(above.map((level) => [level, this.flows[level]]));
    const isChosen = isSameFlowItem(this.flows[item.level], item);
    const wanted = { ...kept, [item.level]: item };
    this.choose(isChosen ? kept : flowSelectionOn(this.chart(), platform.clock.local(), wanted));
  }

  chooseToday() {
    this.choose(buildTodayFlowSelection(this.chart(), platform.clock.local()));
    this.todayJumpVersion++;
  }

  /** Lets go of everything below the year. */
  keepYear() {
    const { decadal, yearly } = this.flows;
    this.chosen = { flows: { decadal, yearly }, on: this.chart() };
    this.layer = undefined;
  }

  /** Goes from the palace that was tapped to that of what flows, if anything does. */
  followFlow(isHighlighted: boolean) {
    if (this.flows.decadal) this.tappedPalace = undefined;
    this.palaceHighlighted = isHighlighted;
  }

  /** Back to the chart of the birth. */
  clear() {
    this.choose({});
  }

  tapPalace(index: number) {
    this.palaceHighlighted = index !== this.palaceIndex || !this.palaceHighlighted;
    this.tappedPalace = index;
  }

  chooseLayer(layer: ZiweiMutagenLayer) {
    this.layer = layer;
  }

  private choose(flows: ZiweiFlowSelection) {
    this.chosen = { flows, on: this.chart() };
    this.tappedPalace = undefined;
    this.palaceHighlighted = false;
    this.layer = undefined;
  }
}
