import { NameLoop } from "../culture/NameLoop.ts";

/** The yellow path is lucky, the black one is not. */
export class Ecliptic extends NameLoop {
  static override readonly names = "黄道 黑道".split(" ");
}
