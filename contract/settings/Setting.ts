import { type ConfigMap, storedObject } from "./storedObject.ts";

/** One row a setting: the value until someone chooses, how a stored one reads, how it is stored. */
export interface Setting<Value> {
  readonly initial: Value;
  /** Undefined when this is no value of the setting. */
  read(stored: unknown): Value | undefined;
  write(value: Value): unknown;
  /** Names under which the same setting may still be stored, the nearest first. */
  readonly formerly?: readonly string[];
}

export type Settings = Readonly<Record<string, Setting<unknown>>>;
export type ValuesOf<Rows extends Settings> = { readonly [Key in keyof Rows]: Rows[Key]["initial"] };

/** One of a few codes or texts; the first holds until someone chooses. A code may be stored as a text. */
export const oneOf = <const Value extends number | string>(...choices: [Value, ...Value[]]): Setting<Value> => ({
  initial: choices[0],
  read: (stored) => choices.find((choice) => stored === choice || stored === String(choice)),
  write: (value) => value,
});

/** Yes or no, which may also be stored as true or false. */
const flag = (codes: Setting<0 | 1>): Setting<0 | 1> => ({
  ...codes,
  read: (stored) => codes.read(typeof stored === "boolean" ? Number(stored) : stored),
});
export const on = flag(oneOf(1, 0));
export const off = flag(oneOf(0, 1));

/** At least one of a few codes, stored as 1,2; all of them until someone chooses. */
export const someOf = <const Value extends number>(...choices: Value[]): Setting<readonly Value[]> => {
  const among = (codes: readonly number[]) => choices.filter((choice) => codes.includes(choice));
  return {
    initial: choices,
    read(stored) {
      const chosen = among(String(stored).split(",").map(Number));
      return chosen.length ? chosen : undefined;
    },
    write: (chosen) => among(chosen).join(","),
  };
};

/** Lowest and highest score of a class, as 10-49. */
export const band = (initial: string): Setting<string> => ({
  initial,
  read: (stored) => (typeof stored === "string" && /^\d{1,3}-\d{1,3}$/.test(stored) ? stored : undefined),
  write: (value) => value,
});

export const HIGHEST_SCORE = 9999;

/** Points that a pillar's stem or branch gives. */
export const score = (initial: number): Setting<number> => ({
  initial,
  read: (stored) => (/^\d+$/.test(String(stored)) && Number(stored) <= HIGHEST_SCORE ? Number(stored) : undefined),
  write: (value) => value,
});

/** Settings that are kept together. What is missing or wrong costs its own setting, not the others. */
export const record = <Rows extends Settings>(rows: Rows): Setting<ValuesOf<Rows>> => ({
  initial: Object.fromEntries(Object.entries(rows).map(([key, { initial }]) => [key, initial])) as ValuesOf<Rows>,
  read(stored) {
    const map = storedObject(stored);
    return (
      map && (Object.fromEntries(Object.entries(rows).map(([key, row]) => [key, valueIn(map, key, row)])) as never)
    );
  },
  write: (values) => storedForm(rows, values),
});

/** Known settings alone, in their own order, whoever put the values together. */
export const storedForm = <Rows extends Settings>(rows: Rows, values: Partial<ValuesOf<Rows>>): ConfigMap =>
  Object.fromEntries(Object.keys(rows).flatMap((key) => (key in values ? [[key, rows[key]?.write(values[key])]] : [])));

/** A record that is stored as the text of its JSON. */
export const json = <Value>(kept: Setting<Value>): Setting<Value> => ({
  ...kept,
  write: (value) => JSON.stringify(kept.write(value)),
});

function valueIn(map: ConfigMap, key: string, { initial, formerly = [], read }: Setting<unknown>): unknown {
  const stored = [key, ...formerly].map((name) => map[name] ?? undefined).find((found) => found !== undefined);
  return read(stored) ?? initial;
}
