/*
 * Splits a day's pillar into stem and branch, looks up a warning for each and joins the two with a
 * space as the name.
 */
import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { PengZuEarthBranch } from "./PengZuEarthBranch.ts";
import { PengZuHeavenStem } from "./PengZuHeavenStem.ts";

/** Pengzu's two warnings for a day (彭祖百忌). */
export class PengZu extends AbstractCulture {
  readonly pengZuHeavenStem: PengZuHeavenStem;
  readonly pengZuEarthBranch: PengZuEarthBranch;

  constructor(day: SixtyCycle) {
    super();
    // Both lists take the index among the sixty and fold it to their own length: 59 becomes 9 of
    // ten stems and 11 of twelve branches.
    this.pengZuHeavenStem = new PengZuHeavenStem(day.getIndex());
    this.pengZuEarthBranch = new PengZuEarthBranch(day.getIndex());
  }

  getName(): string {
    return `${this.pengZuHeavenStem} ${this.pengZuEarthBranch}`;
  }
}
