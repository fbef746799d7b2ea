import { NameLoop } from "../culture/NameLoop.ts";
import type { EarthBranch } from "../sixtyCycle/EarthBranch.ts";
import { Ecliptic } from "./Ecliptic.ts";

const yellow = new Set(["青龙", "明堂", "金匮", "天德", "玉堂", "司命"]);

/** The star that rules a day or a double hour. */
export class TwelveStar extends NameLoop {
  static override readonly names = "青龙 明堂 天刑 朱雀 金匮 天德 白虎 玉堂 天牢 玄武 司命 勾陈".split(" ");

  /** The star of a day within its month, or of a double hour within its day. */
  static of(whole: EarthBranch, part: EarthBranch): TwelveStar {
    return new TwelveStar(part.getIndex() + 2 * (8 - (whole.getIndex() % 6)));
  }

  getEcliptic(): Ecliptic {
    return Ecliptic.fromName(yellow.has(this.getName()) ? "黄道" : "黑道");
  }
}
