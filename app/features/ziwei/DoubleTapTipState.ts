import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";

const HIDDEN = "ziwei_double_tap_tip_hidden";

/** Whether the person still wants to hear of the double tap. */
export class DoubleTapTipState {
  isShown = false;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
    void this.read();
  }

  hide() {
    this.isShown = false;
    void platform.preferences.setTruth(HIDDEN, true);
  }

  private async read() {
    this.isShown = (await platform.preferences.truth(HIDDEN)) !== true;
  }
}
