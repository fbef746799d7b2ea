import { AbstractCulture } from "./AbstractCulture.ts";

/** What is in force on a day, and for how many days it has been (0 on its first day). */
export abstract class AbstractCultureDay<Item extends AbstractCulture> extends AbstractCulture {
  constructor(
    readonly culture: Item,
    readonly dayIndex: number,
  ) {
    super();
  }

  getName(): string {
    return this.culture.getName();
  }

  override toString(): string {
    return `${this.culture}第${this.dayIndex + 1}天`;
  }
}
