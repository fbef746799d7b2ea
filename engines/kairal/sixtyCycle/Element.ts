import { NameLoop } from "../culture/NameLoop.ts";

/** The five phases, each feeding the next. */
export class Element extends NameLoop {
  static override readonly names = ["木", "火", "土", "金", "水"];

  getRestrain(): Element {
    return this.next(2);
  }
}
