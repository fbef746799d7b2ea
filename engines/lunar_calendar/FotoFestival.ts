/** An observance of the Buddhist calendar. */
export class FotoFestival {
  constructor(readonly name: string) {}

  toString(): string {
    return this.name;
  }
}
