import { NameLoop } from "../culture/NameLoop.ts";

/** Where the fetus god dwells by the stem of the day. */
export class FetusHeavenStem extends NameLoop {
  static override readonly names = "门 碓磨 厨灶 仓库 房床".split(" ");
}
