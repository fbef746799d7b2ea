import { modulo } from "#engines/modulo.ts";
import { AbstractKairal } from "./AbstractCulture.ts";

/** An item of a cycle of names. Any integer is a valid index: it is folded into the cycle. */
export abstract class LoopKairal extends AbstractKairal {
  declare private readonly names: readonly string[];
  declare readonly index: number;

  constructor(names: readonly string[], index: number) {
    super();
    this.names = names;
    this.index = modulo(index, names.length);
  }

  getName(): string {
    return this.names[this.index] as string;
  }

  getIndex(): number {
    return this.index;
  }

  getSize(): number {
    return this.names.length;
  }

  indexOf(i: number): number {
    return modulo(i, this.names.length);
  }

  nextIndex(n: number): number {
    return this.indexOf(this.index + n);
  }

  /** Forward steps from here to the index `target`: 0 to size − 1. */
  stepsTo(target: number): number {
    return this.indexOf(target - this.index);
  }

  /** Backward steps from here to the index `target`: 0 or negative. */
  stepsBackTo(target: number): number {
    return 0 - this.indexOf(this.index - target);
  }

  protected static indexOfName(names: readonly string[], name: string): number {
    const index = names.indexOf(name);
    if (index < 0) throw new RangeError(`illegal name: ${name}`);
    return index;
  }
}
