import { NameLoop } from "../culture/NameLoop.ts";

/** One of the nine palaces, in the order of their numbers. */
export class Direction extends NameLoop {
  static override readonly names = "北 西南 东 东南 中 西北 西 东北 南".split(" ");
}
