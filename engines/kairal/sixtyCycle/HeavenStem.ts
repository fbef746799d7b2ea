import { Direction } from "../almanac/Direction.ts";
import { NameLoop } from "../culture/NameLoop.ts";
import { YinYang } from "../culture/YinYang.ts";
import type { EarthBranch } from "./EarthBranch.ts";
import { Element } from "./Element.ts";
import { TenStar } from "./TenStar.ts";
import { Terrain } from "./Terrain.ts";

/** Growth stage of each stem on the branch 子. */
const terrainStarts = [1, 6, 10, 9, 10, 9, 7, 0, 4, 3];

/** Where the helpful gods of a day stand, by its stem. */
const joyDirections = "东北 西北 西南 南 东南 东北 西北 西南 南 东南".split(" ");
const wealthDirections = "东北 东北 西南 西南 北 北 东 东 南 南".split(" ");
const mascotDirections = "东南 东南 东 东 北 南 西南 西南 西北 西".split(" ");
const yangDirections = "西南 西南 西 西北 东北 北 南 东北 东 东南".split(" ");
const yinDirections = "东北 北 西北 西 西南 西南 东北 南 东南 东".split(" ");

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

  /** 喜神 */
  getJoyDirection(): Direction {
    return this.directionIn(joyDirections);
  }

  /** 财神 */
  getWealthDirection(): Direction {
    return this.directionIn(wealthDirections);
  }

  /** 福神 */
  getMascotDirection(): Direction {
    return this.directionIn(mascotDirections);
  }

  /** 阳贵 */
  getYangDirection(): Direction {
    return this.directionIn(yangDirections);
  }

  /** 阴贵 */
  getYinDirection(): Direction {
    return this.directionIn(yinDirections);
  }

  private directionIn(directions: string[]): Direction {
    return Direction.fromName(directions[this.index] as string);
  }

  private get isYin(): boolean {
    return this.index % 2 === 1;
  }
}
