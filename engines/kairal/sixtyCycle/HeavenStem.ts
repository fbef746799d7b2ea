import { NameLoop } from "../culture/NameLoop.ts";
import { YinYang } from "../culture/YinYang.ts";
import type { EarthBranch } from "./EarthBranch.ts";
import { Element } from "./Element.ts";
import { TenStar } from "./TenStar.ts";
import { Terrain } from "./Terrain.ts";

/** Growth stage of each stem on the branch 子. */
const terrainStarts = [1, 6, 10, 9, 10, 9, 7, 0, 4, 3];

export class HeavenStem extends NameLoop {
  static override readonly names = ["甲", "乙", "丙", "丁", "戊", "己", "庚", "辛", "壬", "癸"];

  getElement(): Element {
    return new Element(Math.floor(this.index / 2));
  }

  getYinYang(): YinYang {
    return this.isYin ? YinYang.YIN : YinYang.YANG;
  }

  /** What `target` is to this stem, as to the day stem of a chart. */
  getTenStar(target: HeavenStem): TenStar {
    const offset = target.index - this.index;
    return new TenStar(this.isYin && !target.isYin ? offset + 2 : offset);
  }

  /** Yang stems grow forward through the branches, yin stems backward. */
  getTerrain(branch: EarthBranch): Terrain {
    const start = terrainStarts[this.index] as number;
    return new Terrain(this.isYin ? start - branch.index : start + branch.index);
  }

  private get isYin(): boolean {
    return this.index % 2 === 1;
  }
}
