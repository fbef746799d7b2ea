import { NameLoop } from "../culture/NameLoop.ts";
import { Element } from "./Element.ts";
import { HeavenStem } from "./HeavenStem.ts";
import { HideHeavenStem } from "./HideHeavenStem.ts";
import { Zodiac } from "./Zodiac.ts";

const elements = "水土木木土火火土金金土水";

/** Main, middle and residual hidden stem of each branch, as far as it has them. */
const hiddenStems = [
  "癸",
  "己癸辛",
  "甲丙戊",
  "乙",
  "戊乙癸",
  "丙庚戊",
  "丁己",
  "己丁乙",
  "庚壬戊",
  "辛",
  "戊辛丁",
  "壬甲",
];

export class EarthBranch extends NameLoop {
  static override readonly names = ["子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"];

  getElement(): Element {
    return Element.fromName(elements.charAt(this.index));
  }

  getZodiac(): Zodiac {
    return new Zodiac(this.index);
  }

  /** The branch that clashes with this one. */
  getOpposite(): EarthBranch {
    return this.next(6);
  }

  getHideHeavenStemMain(): HeavenStem {
    return this.hiddenStem(0) as HeavenStem;
  }

  getHideHeavenStemMiddle(): HeavenStem | undefined {
    return this.hiddenStem(1);
  }

  getHideHeavenStemResidual(): HeavenStem | undefined {
    return this.hiddenStem(2);
  }

  getHideHeavenStems(): HideHeavenStem[] {
    return Array.from(hiddenStems[this.index] as string, (name) => new HideHeavenStem(HeavenStem.fromName(name)));
  }

  private hiddenStem(place: number): HeavenStem | undefined {
    const name = hiddenStems[this.index]?.[place];
    return name === undefined ? undefined : HeavenStem.fromName(name);
  }
}
