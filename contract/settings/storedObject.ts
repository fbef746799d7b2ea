import type { ConfigMap } from "./SettingConfig.ts";

/** A record that the configuration keeps as a JSON text, or as the object itself. Throws when the text is no JSON. */
export function storedObject(value: unknown): ConfigMap | undefined {
  const read: unknown = typeof value === "string" && value !== "" ? JSON.parse(value) : value;
  return typeof read === "object" && read !== null && !Array.isArray(read) ? (read as ConfigMap) : undefined;
}
