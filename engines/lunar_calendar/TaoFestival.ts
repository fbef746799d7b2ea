/** An observance of the Taoist calendar. */
export class TaoFestival {
  constructor(readonly name: string) {}

  toString(): string {
    return this.name;
  }
}
