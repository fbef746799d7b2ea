import { ShenshaConfig, type ShenshaKey } from "./ShenshaConfig.ts";
import { shenshaNames } from "./shenshaNames.ts";
import { storedObject } from "./storedObject.ts";

const keys = new Map<string, ShenshaKey>(Object.entries(shenshaNames).map(([key, name]) => [name, key as ShenshaKey]));

export const ShenshaUtil = {
  /** The stored configuration, as text or object, or nothing when there is none that can be read. */
  parseShenshaConfig(value: unknown): ShenshaConfig | undefined {
    try {
      const stored = storedObject(value);
      return stored && ShenshaConfig.fromJson(stored);
    } catch (error) {
      console.warn(`解析神煞配置失败: ${error}`);
      return undefined;
    }
  },

  /** The names that the person wants to see. Those without a switch always stay. */
  filterShenshaList(names: readonly string[], config: ShenshaConfig | undefined): readonly string[] {
    if (!config) return names;
    return names.filter((name) => {
      const key = keys.get(name);
      return key === undefined || config[key] !== 0;
    });
  },
};
