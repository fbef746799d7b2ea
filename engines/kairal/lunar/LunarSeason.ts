import { NameLoop } from "../culture/NameLoop.ts";

/** The old names of the twelve lunar months: early, middle and late in each season. */
export class LunarSeason extends NameLoop {
  static override readonly names = "孟春 仲春 季春 孟夏 仲夏 季夏 孟秋 仲秋 季秋 孟冬 仲冬 季冬".split(" ");
}
