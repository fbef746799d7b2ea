import type { Person } from "../readings/Person.ts";

/** Whom a report tells of, and when. */
export interface Reader {
  readonly person: Person;
  readonly now: number;
}
