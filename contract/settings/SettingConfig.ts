import { chartSettings } from "./chartSettings.ts";
import type { Setting } from "./Setting.ts";

/** A member's configuration as it is stored and sent, with more keys than the settings of the charts. */
export type ConfigMap = Readonly<Record<string, unknown>>;

type ChartSettings = typeof chartSettings;

/** How a person likes their charts. It is never changed, only replaced. */
export type SettingConfig = {
  /** The server's name for this configuration. */
  readonly id: number | undefined;
} & { readonly [Key in keyof ChartSettings]: ChartSettings[Key] extends Setting<infer Value> ? Value : never };

const rows: [string, Setting<string | number | undefined>][] = Object.entries(chartSettings);

export const SettingConfig = {
  /** Whatever is missing or of the wrong type has its initial value, and the rest stays. */
  fromJson(map: ConfigMap): SettingConfig {
    const values = rows.map(([key, setting]) => [key, read(map, key, setting)]);
    const wuxingCirculation = wuxingCirculationFromConfigMap(map);
    return { id: readId(map.id), ...Object.fromEntries(values), wuxingCirculation };
  },

  toJson({ id, ...settings }: SettingConfig): ConfigMap {
    const present = rows.flatMap(([key]) => {
      const value = settings[key as keyof ChartSettings];
      return value === undefined ? [] : [[key, value]];
    });
    return { ...(id !== undefined && { id: String(id) }), ...Object.fromEntries(present) };
  },
};

/** A configuration that does not say has the circulation of the mode that it was last reset to. */
export function wuxingCirculationFromConfigMap(map: ConfigMap | undefined): number {
  const value = map?.wuxingCirculation ?? undefined;
  if (value !== undefined) return integer(value) ?? 1;
  const model = integer(map?.model ?? 2) ?? 2;
  return model === 2 ? 1 : 0;
}

function read(map: ConfigMap, key: string, { initial, formerly = [] }: Setting<string | number | undefined>) {
  const value = [key, ...formerly].map((name) => map[name] ?? undefined).find((found) => found !== undefined);
  const fits = typeof initial === "string" ? typeof value === "string" : Number.isInteger(value);
  return fits ? (value as string | number) : initial;
}

const readId = (value: unknown) => (Number.isInteger(value) || typeof value === "string" ? integer(value) : undefined);

function integer(value: unknown): number | undefined {
  if (typeof value === "number") return Number.isFinite(value) ? Math.trunc(value) : undefined;
  const digits = /^\s*([+-]?\d+)\s*$/.exec(String(value))?.[1];
  return digits === undefined ? undefined : Number(digits);
}
