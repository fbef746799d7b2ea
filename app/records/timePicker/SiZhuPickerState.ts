import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { pillarNames } from "#contract/birthOf.ts";
import { BaZiUtil, readBirthTime, type SiZhuTimeInfo } from "#engines/bazi/index.ts";
import { HeavenStem } from "#engines/kairal/index.ts";
import type { Solar } from "#engines/lunar_calendar/index.ts";
import { formatSolarTime } from "./solarTime.ts";

/** The first box that a choice in each box fills: the pillars of month and hour are chosen as a whole. */
const FIRST_FILLED = [0, 1, 2, 2, 4, 5, 6, 6];
const ALL = 8;

/** Eight boxes filled one after another, then the moments that have these four pillars. */
export class SiZhuPickerState {
  /** What the boxes hold, from the year's stem to the hour's branch; those after it are empty. */
  characters = "";
  /** The box being filled. */
  focusIndex = 0;
  /** The moments offered, newest first; while there are none, the choices for the box are. */
  baziTimeList: readonly SiZhuTimeInfo[] = [];
  /** The solar time of the chosen moment, or "". */
  selectedBaziTime = "";
  /** The solar time of the moment that the list shows first of all. */
  baziTimeInSight = "";

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** Four texts, the last ones empty or one character long while they are being chosen. */
  get pillars(): [year: string, month: string, day: string, hour: string] {
    const pillar = (place: number) => this.characters.slice(place * 2, place * 2 + 2);
    return [pillar(0), pillar(1), pillar(2), pillar(3)];
  }

  /** What may stand in the focused box after those before it. */
  get options(): readonly string[] {
    const [year, month, day] = this.pillars;
    const [yearStem = "", , , , dayStem] = this.characters;
    switch (this.focusIndex) {
      case 0:
        return HeavenStem.names;
      case 1: {
        const { yangGanList, yangZhiList, yinZhiList } = BaZiUtil.getYearZhuRule();
        return yangGanList.includes(yearStem) ? yangZhiList : yinZhiList;
      }
      case 2:
      case 3:
        return BaZiUtil.getMonthZhuRule(yearStem);
      case 4:
        return BaZiUtil.getDayZhuRule(`${year},${month}`).map(({ gan }) => gan);
      case 5:
        return BaZiUtil.getDayZhuRule(`${year},${month}`).find(({ gan }) => gan === dayStem)?.zhiList ?? [];
      default:
        return BaZiUtil.getHourZhuRule(`${year},${month},${day}`);
    }
  }

  isBaziIndexClickable(index: number): boolean {
    return index <= this.characters.length || (index === 3 && this.characters.length === 2);
  }

  /** What is to be chosen before the later boxes. */
  get hint(): string {
    const complete = Math.floor(this.characters.length / 2);
    return [t("请先选择年柱"), t("请先选择月柱"), t("请先选择日柱")][complete] ?? t("请先选择时柱");
  }

  selectFocus(index: number) {
    this.baziTimeList = [];
    this.focusIndex = index;
  }

  /** Puts a choice into the focused box. What stood behind it may not fit any more, so it goes. */
  selectItem(choice: string) {
    this.selectedBaziTime = "";
    this.characters = this.characters.slice(0, FIRST_FILLED[this.focusIndex]) + choice;
    if (this.characters.length < ALL) this.selectFocus(this.characters.length);
    else this.search();
  }

  resetBazi() {
    this.characters = "";
    this.selectedBaziTime = "";
    this.selectFocus(0);
  }

  /** Opens with pillars that were picked before; without the time that they stand for, the newest is chosen. */
  reopen(tianGan: string, diZhi: string, time: Solar | undefined) {
    this.characters = pillarNames({ tianGan, diZhi }).join("");
    this.search(time);
    if (!time) this.baziTimeInSight = this.baziTimeList[0]?.solarTime ?? "";
    else if (this.baziTimeInSight) {
      // What is known to the minute stays so: confirming without a change must not alter it.
      const known = formatSolarTime(time);
      this.baziTimeList = this.baziTimeList.map((each) =>
        each.solarTime === this.baziTimeInSight ? { ...each, solarTime: known } : each,
      );
      this.baziTimeInSight = known;
    }
    this.selectedBaziTime = this.baziTimeInSight;
  }

  /** Shows the pillars of a time. It is chosen when it is one of the moments offered, which are two hours apart. */
  showPillarsOf(time: Solar) {
    const text = formatSolarTime(time);
    this.characters = BaZiUtil.dateTimeToSiZhu(text, 0).replaceAll(",", "");
    this.search(time);
    this.selectedBaziTime = this.baziTimeInSight === text ? text : "";
  }

  private search(near?: Solar) {
    this.baziTimeList = BaZiUtil.getTime(this.pillars.join(","));
    const held = near && this.baziTimeList.find(({ solarTime }) => doubleHour(solarTime) === doubleHourOf(near));
    this.baziTimeInSight = held?.solarTime ?? "";
  }
}

/** The number of the double hour; the first of a day begins an hour before midnight. */
const doubleHourOf = ({ moment }: Solar) => Math.floor((moment + 3600) / 7200);

const doubleHour = (solarTime: string) => doubleHourOf(readBirthTime(solarTime, false));
