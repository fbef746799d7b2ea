import { ALGORITHMS, PAN_STYLES, type TaiyiMethod } from "#engines/taiyi/index.ts";

/** What may be chosen anew for a moment that is kept. */
export type ChosenMethod = Pick<TaiyiMethod, "panStyle" | "algorithm" | "gender">;

const optionsOf = <Code extends number>(names: readonly string[], codes: readonly Code[]) =>
  codes.map((code) => [code, names[code] ?? ""] as const);

export const panStyles = optionsOf(PAN_STYLES, [0, 1, 2, 3, 4, 5]);
/** The usual one comes first. */
export const algorithms = optionsOf(ALGORITHMS, [1, 0, 2, 3]);
