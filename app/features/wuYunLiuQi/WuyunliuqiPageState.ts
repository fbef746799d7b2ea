import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import { Moment } from "./Moment.ts";
import { WuyunliuqiApi } from "./WuyunliuqiApi.ts";

/** So many moments stand side by side. */
const MOST = 3;

/** The present moment, and up to two others beside it. */
export class WuyunliuqiPageState {
  moments: readonly Moment[] = [new Moment(0)];
  active = this.moments[0] as Moment;
  private added = 0;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  get canAdd(): boolean {
    return this.moments.length < MOST;
  }

  select = (moment: Moment) => {
    this.active = moment;
  };

  remove = (moment: Moment) => {
    const place = this.moments.indexOf(moment);
    this.moments = this.moments.filter((each) => each !== moment);
    // The one behind it takes its place.
    if (moment === this.active) this.active = (this.moments[place] ?? this.moments.at(-1)) as Moment;
    moment.dispose();
  };

  offerToAdd = async (button: Pick<Element, "getBoundingClientRect">) => {
    const way = await showListBelow(button, t("新增"), [
      { value: "time", view: t("选择时间") },
      { value: "record", view: t("选择档案") },
    ]);
    if (way) await (way === "time" ? this.add().pick() : this.addRecord());
  };

  dispose() {
    for (const moment of this.moments) moment.dispose();
  }

  /** Until something else is chosen for it, a new moment is the present. */
  private add(): Moment {
    const moment = new Moment(++this.added);
    this.moments = [...this.moments, moment];
    this.active = moment;
    return moment;
  }

  private async addRecord() {
    const moment = this.add();
    const id = await locator.get(Navigator).push<string>("/archive/select", { parameters: { archiveId: "" } });
    if (!id) return;
    const { success, data, msg } = await WuyunliuqiApi.getBirth(id);
    if (!this.moments.includes(moment)) return;
    if (!success) return SnackbarUtil.showInfo(msg || t("获取档案失败"));
    try {
      moment.takeBirth(data);
    } catch {
      SnackbarUtil.showInfo(t("档案时间异常"));
    }
  }
}
