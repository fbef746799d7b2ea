import { NameLoop } from "../culture/NameLoop.ts";
import type { EarthBranch } from "../sixtyCycle/EarthBranch.ts";
import type { Week } from "../solar/Week.ts";

/** A lunar mansion. */
export class TwentyEightStar extends NameLoop {
  static override readonly names =
    "角 亢 氐 房 心 尾 箕 斗 牛 女 虚 危 室 壁 奎 娄 胃 昴 毕 觜 参 井 鬼 柳 星 张 翼 轸".split(" ");

  /** The mansions pass day by day: 28 days are four weeks, so weekday and branch tell which one it is. */
  static ofDay(week: Week, day: EarthBranch): TwentyEightStar {
    return new TwentyEightStar(10 + 8 * week.getIndex() - 7 * day.getIndex());
  }
}
