import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";

/** Whether the hidden stems stay with the pillars at the top. The device remembers it for each kind of chart. */
export class StemsPin {
  isOn = true;

  constructor(private readonly key: string) {
    makeAutoObservable(this);
    void this.read();
  }

  toggle() {
    this.isOn = !this.isOn;
    void platform.preferences.setTruth(this.key, this.isOn);
  }

  private async read() {
    this.isOn = (await platform.preferences.truth(this.key)) ?? true;
  }
}
