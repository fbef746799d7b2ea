import type { Solar } from "./Solar.ts";

/** A solar term and the moment at which it begins. */
export class JieQi {
  constructor(
    readonly name: string,
    readonly solar: Solar,
  ) {}

  toString(): string {
    return this.name;
  }
}
