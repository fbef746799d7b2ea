import { NameLoop } from "../culture/NameLoop.ts";

/** The three periods of the dog days in high summer. */
export class Dog extends NameLoop {
  static override readonly names = ["初伏", "中伏", "末伏"];
}
