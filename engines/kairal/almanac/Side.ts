/**
 * Holds two fixed instances and, through its private constructor, permits no others, so callers
 * may compare sides by identity. A code other than 0 or 1 yields undefined.
 */
export class Side {
  static readonly IN = new Side("IN", 0, "内");
  static readonly OUT = new Side("OUT", 1, "外");

  private constructor(
    private readonly member: string,
    readonly code: number,
    readonly name: string,
  ) {}

  static fromCode(code: number): Side | undefined {
    return [Side.IN, Side.OUT].find((side) => side.code === code);
  }

  toString(): string {
    return `Side.${this.member}`;
  }
}
