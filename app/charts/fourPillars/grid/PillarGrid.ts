import { makeAutoObservable, reaction } from "mobx";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { filterShenshaList } from "#contract/settings/filterShenshaList.ts";
import type { SettingConfig, SwitchKey } from "#contract/settings/SettingConfig.ts";
import type { ShownRecord } from "../../detail/ShownRecord.ts";
import { Blink } from "./Blink.ts";
import type { Column } from "./Column.ts";
import { placeOf } from "./pillarPlaces.ts";
import { Reading } from "./Reading.ts";

/** The stem from which the chart is read. */
interface TaijiPoint {
  stem: string;
  /** The name of its column; undefined when it is a hidden stem. */
  column?: string;
}

export interface Columns<Shown extends Column = Column> {
  /** From left to right, as they stand on the screen. */
  readonly shown: readonly Shown[];
  /** The pillars of the birth, year first, whatever stands on the screen. */
  readonly natal: readonly Column[];
  /** 0 male. */
  readonly gender?: number | undefined;
  /** The column at whose left edge a line parts the birth from the rest. */
  readonly dividedAt?: number | undefined;
}

/** Pillars side by side, as all rows of a chart draw them: in which order, read from which stem, and what lights up. */
export class PillarGrid<Shown extends Column = Column> {
  readonly blink = new Blink();
  /** What was tapped since the chart is read from another stem. */
  private chosenPoint: TaijiPoint | undefined;
  private readonly stopFollowing: () => void;

  constructor(
    private readonly columns: () => Columns<Shown>,
    /** Whose chart it is. A sample has nobody. */
    private readonly record?: ShownRecord,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.stopFollowing = reaction(
      () => this.isReadAnew,
      () => {
        this.chosenPoint = undefined;
      },
    );
  }

  get pillars(): readonly Shown[] {
    return this.columns().shown;
  }

  get natal(): readonly Column[] {
    return this.columns().natal;
  }

  /** How far from the left the birth ends or begins, from 0 to 1. */
  get divider(): number | undefined {
    const { dividedAt, shown } = this.columns();
    return dividedAt === undefined ? undefined : dividedAt / shown.length;
  }

  /** The user is looking for another stem to read the chart from (换太极点). */
  get isReadAnew(): boolean {
    return this.record?.taiJiMode ?? false;
  }

  /** Undefined while the chart is read from the day stem, as usual. */
  get taijiPoint(): TaijiPoint | undefined {
    if (!this.isReadAnew) return undefined;
    const day = this.natal.find(({ zhuName }) => zhuName === "日柱");
    return this.chosenPoint ?? (day && pointOf(day));
  }

  /** What each column is to the stem from which the chart is read. */
  get readings(): readonly Reading[] {
    const point = this.taijiPoint;
    if (!point) return this.pillars.map(Reading.fromDay);
    const self = this.columns().gender === 0 ? "元男" : "元女";
    return this.pillars.map((pillar) => {
      const reading = Reading.fromStem(point.stem, pillar);
      return pillar.zhuName === point.column ? { ...reading, zhuXing: self } : reading;
    });
  }

  readFromStem(pillar: Column) {
    this.chosenPoint = pointOf(pillar);
  }

  readFromHiddenStem(stem: string) {
    this.chosenPoint = { stem };
  }

  /** For each column the names that the member wants to see. */
  get shenShas(): readonly (readonly string[])[] {
    return this.pillars.map(({ shenSha = [] }) => filterShenshaList(shenSha, this.config.shenshaConfig));
  }

  get config(): SettingConfig {
    return locator.get(SettingController).config;
  }

  isShown(setting: SwitchKey): boolean {
    return this.config[setting] === 1;
  }

  isBlinking(pillar: Column, character: string): boolean {
    return this.blink.isOn(placeOf(pillar), character);
  }

  dispose() {
    this.blink.stop();
    this.stopFollowing();
  }
}

const pointOf = ({ tianGan, zhuName }: Column): TaijiPoint => ({ stem: tianGan, column: zhuName });
