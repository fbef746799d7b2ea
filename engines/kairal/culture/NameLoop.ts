import { LoopKairal } from "./LoopKairal.ts";

type Loop<Item> = { new (index: number): Item; readonly names: readonly string[] };

/**
 * A cyclic item that is nothing but its place in a list of names.
 * A class of them needs only the list: `static override readonly names = [...]`.
 */
export abstract class NameLoop extends LoopKairal {
  static readonly names: readonly string[] = [];

  constructor(index: number) {
    super(new.target.names, index);
  }

  static fromIndex<Item extends NameLoop>(this: Loop<Item>, index: number): Item {
    return new this(index);
  }

  static fromName<Item extends NameLoop>(this: Loop<Item>, name: string): Item {
    // biome-ignore lint/complexity/noThisInStatic: the class that was asked
    return new this(NameLoop.indexOfName(this.names, name));
  }

  next(n: number): this {
    return new (this.constructor as Loop<this>)(this.nextIndex(n));
  }
}
