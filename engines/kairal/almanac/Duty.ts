import { NameLoop } from "../culture/NameLoop.ts";
import type { EarthBranch } from "../sixtyCycle/EarthBranch.ts";

/** The officer of a day (建除十二值). */
export class Duty extends NameLoop {
  static override readonly names = "建 除 满 平 定 执 破 危 成 收 开 闭".split(" ");

  /** 建 serves on the day whose branch is that of the month. */
  static ofDay(month: EarthBranch, day: EarthBranch): Duty {
    return new Duty(month.stepsTo(day.getIndex()));
  }
}
