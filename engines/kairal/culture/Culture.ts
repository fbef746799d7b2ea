/** Anything of the calendar that has a name: a stem, a day, a solar term, a god. */
export interface Culture {
  getName(): string;
  toString(): string;
}

/** A named thing that has neighbours. */
export interface Kairal extends Culture {
  /** The item n steps on; n may be negative. */
  next(n: number): Kairal;
}
