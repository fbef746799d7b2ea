import { NameLoop } from "../culture/NameLoop.ts";

/** Where the fetus god dwells by the branch of the day. */
export class FetusEarthBranch extends NameLoop {
  static override readonly names = "碓 厕 炉 门 栖 床".split(" ");
}
