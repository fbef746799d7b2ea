import { integersIn } from "./integersIn.ts";
import { shenshaNames } from "./shenshaNames.ts";

export type ShenshaKey = keyof typeof shenshaNames;

/** Which shensha the four-pillar charts show: only those that hold 0 are hidden. */
export type ShenshaConfig = { readonly [Key in ShenshaKey]?: number };

const keys = Object.keys(shenshaNames) as ShenshaKey[];

/** Reading keeps only what is known, in its order; so does writing. */
const inOrder = (config: Readonly<Record<string, unknown>>): ShenshaConfig => integersIn(config, keys);

export const ShenshaConfig = {
  preset: Object.fromEntries(keys.map((key) => [key, 1])) as ShenshaConfig,
  fromJson: inOrder,
  toJson: inOrder,
};
