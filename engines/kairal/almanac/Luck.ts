/*
 * Gives a verdict by number: 0 is 吉, 1 is 凶.
 */
import { NameLoop } from "../culture/NameLoop.ts";

export class Luck extends NameLoop {
  static override readonly names = ["吉", "凶"];
}
