import { PengZu } from "../almanac/PengZu.ts";
import { Sound } from "../almanac/Sound.ts";
import { NameLoop } from "../culture/NameLoop.ts";
import { EarthBranch } from "./EarthBranch.ts";
import { HeavenStem } from "./HeavenStem.ts";

/** A pillar: one of the sixty pairs of stem and branch, from 甲子 to 癸亥. */
export class SixtyCycle extends NameLoop {
  static override readonly names = Array.from(
    { length: 60 },
    (_, i) => `${HeavenStem.names[i % 10]}${EarthBranch.names[i % 12]}`,
  );

  /** The pillar of a day, which is given by its Julian day at noon: 2000-01-07 was 甲子. */
  static ofDay(dayNumber: number): SixtyCycle {
    return new SixtyCycle(dayNumber - 2451551);
  }

  getHeavenStem(): HeavenStem {
    return new HeavenStem(this.index);
  }

  getEarthBranch(): EarthBranch {
    return new EarthBranch(this.index);
  }

  getPengZu(): PengZu {
    return new PengZu(this);
  }

  getSound(): Sound {
    return new Sound(Math.floor(this.index / 2));
  }
}
