import { NameLoop } from "../culture/NameLoop.ts";

/** A day of the week, Sunday first. */
export class Week extends NameLoop {
  static override readonly names = ["日", "一", "二", "三", "四", "五", "六"];
}
