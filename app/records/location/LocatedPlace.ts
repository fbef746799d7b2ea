import { makeAutoObservable } from "mobx";
import { IndexApi } from "#app/core/api/IndexApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import type { CityPickerResult } from "../cityPicker/CityPickerResult.ts";
import { choosePlace, shortened } from "./choosePlace.ts";
import { explainLocation, FOR_SOLAR_TIME } from "./explainLocation.ts";
import { LocationUtil, type Position } from "./LocationUtil.ts";
import { placeOfRegeo } from "./placeOfRegeo.ts";
import { placeStore } from "./placeStore.ts";

/** Where the device is, until the user chooses another place. The device remembers it. */
export class LocatedPlace {
  found: CityPickerResult | undefined;
  private failed = false;
  /** A place that the user chose stays until he asks for the position again. */
  byHand = false;
  /** The last attempt lacked the permission or a position; the user may be in the device's settings to change that. */
  needsRecovery = false;
  private running: Promise<void> | undefined;
  private readonly store;

  constructor(
    /** What its names in the device's memory begin with. */
    prefix: string,
    /** Whether anybody still wants the answer of a search. */
    private readonly isWanted: () => boolean,
    /** What the user is told when the device is about to ask for the permission. */
    private readonly reason: string = FOR_SOLAR_TIME,
  ) {
    this.store = placeStore(prefix);
    makeAutoObservable(this, {}, { deep: false });
  }

  /** City and district, or that there is no place; nothing while none was looked for. */
  get text(): string | undefined {
    if (this.found) return shortened(this.found);
    return this.failed ? t("定位失败，请点击手动选择或重新定位") : undefined;
  }

  async restore() {
    const { place, byHand, failed } = await this.store.read();
    Object.assign(this, { found: place, byHand, failed });
  }

  /** Looks for the device, once at a time. */
  async locate({ quietly = false } = {}) {
    this.byHand = false;
    if (!quietly) LoadingOverlay.show(t("定位中"));
    try {
      this.running ??= this.find().finally(() => {
        this.running = undefined;
      });
      await this.running;
    } finally {
      if (!quietly) LoadingOverlay.hide();
    }
  }

  async choose(title: string) {
    const place = await choosePlace(this.found, title);
    if (!place) return;
    this.needsRecovery = false;
    await this.take(place, true);
  }

  /** Whether the app may know the position, after asking for it when that is still open. */
  async isAllowed(): Promise<boolean> {
    if (await platform.location.granted()) return true;
    if ((await explainLocation(this.reason)) !== true) return false;
    const granted = await platform.location.request();
    this.needsRecovery = !granted;
    if (!granted) SnackbarUtil.showInfo(t("需要开启定位权限"));
    return granted;
  }

  private async find() {
    const position = await LocationUtil.getCurrentRegeoLocation((fresh) => void this.refine(fresh));
    this.needsRecovery = !position;
    const isKnown = position && (await this.adopt(position));
    if (!isKnown && !this.byHand && this.isWanted()) await this.take(undefined, false);
  }

  /** A remembered position came first; the place of the newer one follows, or the old one stays. */
  private async refine(position: Position) {
    await this.running;
    if (this.isWanted() && !this.byHand) await this.adopt(position);
  }

  /** Yields whether the server knows a place there. */
  private async adopt({ latitude, longitude }: Position): Promise<boolean> {
    const { success, data } = await IndexApi.locationWeatherRegeo({ location: `${longitude},${latitude}` });
    const place = success ? placeOfRegeo(data) : undefined;
    if (place && !this.byHand) await this.take(place, false);
    return place !== undefined;
  }

  private async take(place: CityPickerResult | undefined, byHand: boolean) {
    this.found = place;
    this.failed = !place;
    this.byHand = byHand;
    await this.store.write(place, this.text ?? "", byHand);
  }
}
