import type { ShenshaConfig, ShenshaKey } from "./ShenshaConfig.ts";
import { shenshaNames } from "./shenshaNames.ts";

const keys = new Map<string, ShenshaKey>(Object.entries(shenshaNames).map(([key, name]) => [name, key as ShenshaKey]));

/** The names that the person wants to see. Those without a switch always stay. */
export const filterShenshaList = (names: readonly string[], config: ShenshaConfig): readonly string[] =>
  names.filter((name) => {
    const key = keys.get(name);
    return key === undefined || config[key] === 1;
  });
