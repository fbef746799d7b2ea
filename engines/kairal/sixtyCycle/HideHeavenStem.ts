import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { HeavenStem } from "./HeavenStem.ts";

/** A stem hidden in a branch. */
export class HideHeavenStem extends AbstractCulture {
  constructor(private readonly heavenStem: HeavenStem) {
    super();
  }

  getHeavenStem(): HeavenStem {
    return this.heavenStem;
  }

  getName(): string {
    return this.heavenStem.getName();
  }
}
