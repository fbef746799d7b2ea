import { NameLoop } from "../culture/NameLoop.ts";

/** The place of a pentad in its solar term. */
export class ThreePhenology extends NameLoop {
  static override readonly names = ["初候", "二候", "三候"];
}
