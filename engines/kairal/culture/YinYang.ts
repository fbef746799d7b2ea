export class YinYang {
  static readonly YIN = new YinYang("YIN", 0, "阴");
  static readonly YANG = new YinYang("YANG", 1, "阳");

  private constructor(
    private readonly member: string,
    readonly code: number,
    readonly name: string,
  ) {}

  toString(): string {
    return `YinYang.${this.member}`;
  }
}
