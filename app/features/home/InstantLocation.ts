import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { platform } from "#app/platform/platform.ts";
import { LocatedPlace } from "#app/records/location/LocatedPlace.ts";

const USE_LOCATION = "instant_paipan_use_location";

/** The place for which the present moment is charted, when the user wants one to count. */
export class InstantLocation {
  useLocation = false;
  private readonly located = new LocatedPlace("instant_paipan_birth_", () => this.useLocation);

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** What the server needs of the place; nothing when none is to be used. */
  get place() {
    const { found } = this.located;
    if (!this.useLocation || !found) return undefined;
    const { address: birthAddress, countryType, ...codes } = found;
    return { ...codes, birthAddress };
  }

  get text(): string {
    return this.located.text ?? t("根据定位即时排盘");
  }

  /** Takes up the last choice. */
  async start() {
    try {
      const useLocation = (await platform.preferences.truth(USE_LOCATION)) === true;
      await this.located.restore();
      this.useLocation = useLocation;
      if (!useLocation || this.located.byHand) return;
      if (await platform.location.granted()) await this.locate({ quietly: true });
      else await this.use(false);
    } catch (error) {
      platform.log(`初始化即时排盘定位失败: ${error}`);
    }
  }

  async toggle() {
    if (this.useLocation) {
      this.located.needsRecovery = false;
      return this.use(false);
    }
    if (!(await this.located.isAllowed())) return;
    await this.use(true);
    await this.locate();
  }

  locate(how?: { quietly: boolean }) {
    return this.located.locate(how);
  }

  choose() {
    return this.located.choose(t("排盘地点"));
  }

  /** The user comes back, perhaps from the settings where locating can be allowed. */
  async recover() {
    const isMissing = this.located.needsRecovery || (this.useLocation && !this.located.found);
    if (!isMissing || !(await platform.location.granted())) return;
    this.located.needsRecovery = false;
    if (!this.useLocation) await this.use(true);
    await this.locate({ quietly: true });
  }

  private async use(useLocation: boolean) {
    this.useLocation = useLocation;
    await platform.preferences.setTruth(USE_LOCATION, useLocation);
  }
}
