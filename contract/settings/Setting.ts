/** What a setting holds until someone chooses, and what may be chosen. */
export interface Setting<Value> {
  readonly initial: Value;
  allows(value: unknown): boolean;
  /** Names under which the same setting may still be stored, the nearest first. */
  readonly formerly?: readonly string[];
}

/** One of a few codes or texts; the first holds until someone chooses. */
export const oneOf = <Value>(...choices: [Value, ...Value[]]): Setting<Value> => ({
  initial: choices[0],
  allows: (value) => choices.includes(value as Value),
});

export const on = oneOf(1, 0);
export const off = oneOf(0, 1);

/** A text of bounded length, as a rule the JSON of a whole page of choices. */
export const text = (initial: string, longest: number): Setting<string> => ({
  initial,
  allows: (value) => typeof value === "string" && value.length <= longest,
});

/** Lowest and highest score of a class, as 10-49. */
export const band: Setting<string> = {
  initial: "",
  allows: (value) => typeof value === "string" && /^(\d{1,3}-\d{1,3})?$/.test(value),
};

/** Points that a pillar's stem or branch gives. */
export const score: Setting<number | undefined> = {
  initial: undefined,
  allows: (value) => Number.isInteger(value) && Number(value) >= 0 && Number(value) <= 9999,
};
