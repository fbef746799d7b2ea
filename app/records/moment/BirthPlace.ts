import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { ArchiveParams } from "#contract/archive.ts";
import type { CityPickerResult } from "../cityPicker/CityPickerResult.ts";
import { choosePlace, shortened } from "../location/choosePlace.ts";
import { codesOf, type MomentPlace } from "./MomentPlace.ts";

/** Where somebody was born. That is not where the device is, and no later question begins there. */
export class BirthPlace {
  private chosen: CityPickerResult | undefined;

  constructor(
    /** Has the same choice whether the sun counts. */
    private readonly question: MomentPlace,
  ) {
    makeAutoObservable(this, {}, { deep: false });
  }

  get useLocation(): boolean {
    return this.question.useLocation;
  }

  get text(): string {
    return this.chosen ? shortened(this.chosen) : t(ArchiveParams.blank.birthAddress);
  }

  get codes() {
    return codesOf(this.useLocation ? this.chosen : undefined);
  }

  toggle() {
    return this.question.use(!this.useLocation);
  }

  async choose() {
    this.chosen = (await choosePlace(this.chosen, t("出生地点"))) ?? this.chosen;
  }
}
