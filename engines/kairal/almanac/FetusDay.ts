import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { Direction } from "./Direction.ts";
import { FetusEarthBranch } from "./FetusEarthBranch.ts";
import { FetusHeavenStem } from "./FetusHeavenStem.ts";
import { Side } from "./Side.ts";

/** Direction of the fetus god on the sixty days; below zero it is inside the room. */
const places = [
  [3, 3, 8, 8, 8, 8, 8, 1, 1, 1],
  [1, 1, 1, 6, 6, 6, 6, 6, 5, 5],
  [5, 5, 5, 5, 0, 0, 0, 0, 0, -9],
  [-9, -9, -9, -9, -5, -5, -1, -1, -1, -3],
  [-7, -7, -7, -7, -5, 7, 7, 7, 7, 7],
  [7, 2, 2, 2, 2, 2, 3, 3, 3, 3],
].flat();

/** Where the fetus god (胎神) dwells on a day, and what must not be touched there. */
export class FetusDay extends AbstractCulture {
  readonly fetusHeavenStem: FetusHeavenStem;
  readonly fetusEarthBranch: FetusEarthBranch;
  readonly side: Side;
  readonly direction: Direction;

  constructor(day: SixtyCycle) {
    super();
    const place = places[day.getIndex()] as number;
    this.fetusHeavenStem = new FetusHeavenStem(day.getIndex());
    this.fetusEarthBranch = new FetusEarthBranch(day.getIndex());
    this.side = place < 0 ? Side.IN : Side.OUT;
    this.direction = new Direction(place);
  }

  getName(): string {
    const direction = this.direction.getName();
    const side = this.side === Side.IN ? "房内" : direction.length === 1 ? "外正" : "外";
    return `${this.dwelling()} ${side}${direction}`;
  }

  private dwelling(): string {
    const both = `${this.fetusHeavenStem}${this.fetusEarthBranch}`;
    if (both === "门门") return "占大门";
    if (both === "碓磨碓") return "占碓磨";
    if (both === "房床床") return "占房床";
    return both.startsWith("门") ? `占${both}` : both;
  }
}
