import type { ConfigMap } from "./SettingConfig.ts";

/** The integers that an object holds under these keys, in their order. Anything else there makes it unreadable. */
export function integersIn<Key extends string>(object: ConfigMap, keys: readonly Key[]): { [Name in Key]?: number } {
  const present = keys.filter((key) => (object[key] ?? undefined) !== undefined);
  const wrong = present.find((key) => !Number.isInteger(object[key]));
  if (wrong) throw new TypeError(`${wrong} is not an integer`);
  return Object.fromEntries(present.map((key) => [key, object[key]])) as { [Name in Key]?: number };
}
