import { makeAutoObservable } from "mobx";
import type { SettingPart, SettingSection } from "./settingSections.tsx";

/** The place of one tab. Its code comes when the tab is first looked at. */
export class SectionPlace {
  part: SettingPart | undefined;
  hasFailed = false;

  constructor(readonly section: SettingSection) {
    makeAutoObservable(this, {}, { deep: false });
  }

  async load() {
    this.hasFailed = false;
    try {
      this.part ??= await this.section.load?.();
    } catch {
      this.hasFailed = true;
    }
  }
}
