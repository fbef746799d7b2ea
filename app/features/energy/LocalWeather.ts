import { makeAutoObservable, reaction } from "mobx";
import { connection } from "#app/core/http/connection.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Answers } from "#app/core/tasks/Answers.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { LocatedPlace } from "#app/records/location/LocatedPlace.ts";
import { ArchiveParams } from "#contract/archive.ts";
import type { WeatherDailyModel } from "#contract/energy.ts";
import { weatherAt } from "./EnergyApi.ts";

/** The weather of a day at a place that the device remembers. Nobody looks for the position unasked. */
export class LocalWeather {
  private readonly located = new LocatedPlace(
    "energy_",
    () => true,
    text("为显示当地的天气，需要获取您的位置。位置只用来找到最近的地点。"),
  );
  private readonly answers = new Answers();
  private readonly cancels: readonly Cancel[];

  constructor(private readonly day: () => number) {
    makeAutoObservable<this, "day" | "cancels">(this, { day: false, cancels: false }, { deep: false });
    this.cancels = [
      reaction(
        () => this.question?.key,
        () => this.load(),
      ),
      connection.onReturn(() => this.load()),
    ];
    void this.located.restore();
  }

  get told(): WeatherDailyModel | undefined {
    return this.question && this.answers.answerTo(this.question);
  }

  /** 深圳市南山区 */
  get place(): string | undefined {
    return this.known && this.located.text?.replaceAll("_", "");
  }

  choose = () => this.located.choose(t("所在地点"));

  locate = async () => {
    if (!(await this.located.isAllowed())) return;
    await this.located.locate();
    if (!this.located.found) SnackbarUtil.showInfo(this.located.text ?? t("定位失败"));
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  /** Whoever confirms the picker as it opens has chosen that nobody knows the place. */
  private get known() {
    const { found } = this.located;
    return found?.provCode === ArchiveParams.blank.provCode ? undefined : found;
  }

  private get question() {
    const { known } = this;
    if (!known || !locator.get(AuthController).hasLogin) return undefined;
    const code = [known.areaCode, known.cityCode, known.provCode, known.countryCode].find(Boolean);
    return code ? weatherAt(code, this.day()) : undefined;
  }

  private async load() {
    if (this.question) await this.answers.load([this.question]);
  }
}
