import { on, record, type ValuesOf } from "./Setting.ts";
import { shenshaNames } from "./shenshaNames.ts";

export type ShenshaKey = keyof typeof shenshaNames;

const keys = Object.keys(shenshaNames) as ShenshaKey[];
const rows = Object.fromEntries(keys.map((key) => [key, on])) as Record<ShenshaKey, typeof on>;

/** Which shensha the four-pillar charts show. One without a choice is shown. */
export const ShenshaConfig = record(rows);
export type ShenshaConfig = ValuesOf<typeof rows>;
