import type { Culture, Kairal } from "./Culture.ts";

export abstract class AbstractCulture implements Culture {
  abstract getName(): string;

  toString(): string {
    return this.getName();
  }

  /** Equality is by text, whatever the classes: the same solar term of two years is equal. */
  equals(other: unknown): boolean {
    return other instanceof AbstractCulture && other.toString() === this.toString();
  }

  static validateRange(value: number, min: number, max: number, name: string): void {
    if (!Number.isInteger(value) || value < min || value > max) throw new RangeError(`illegal ${name}: ${value}`);
  }
}

export abstract class AbstractKairal extends AbstractCulture implements Kairal {
  abstract next(n: number): Kairal;
}
