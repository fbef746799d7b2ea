/** A member's configuration, or a part of it, as it is stored and sent. */
export type ConfigMap = Readonly<Record<string, unknown>>;

/** A record that is kept as the text of its JSON, or as the object itself. */
export function storedObject(value: unknown): ConfigMap | undefined {
  const read = typeof value === "string" ? parsed(value) : value;
  return typeof read === "object" && read !== null && !Array.isArray(read) ? (read as ConfigMap) : undefined;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
