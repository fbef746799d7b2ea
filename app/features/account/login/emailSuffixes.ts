/** What most people have, for when the server names no mail services. */
const common = ["@qq.com", "@163.com"];

const textKeys = ["name", "label", "text", "value", "dictLabel", "dictValue"];

/** The mail services to choose from, each beginning with "@", as the dictionary lists them in one form or another. */
export function emailSuffixes(entry: unknown): string[] {
  const listed = Array.isArray(entry) ? entry.map(textOf).filter((text) => text !== "") : [];
  const suffixes = listed.map((text) => (text.startsWith("@") ? text : `@${text}`));
  return suffixes.length ? [...new Set(suffixes)] : common;
}

function textOf(item: unknown): string {
  if (typeof item === "string") return item.trim();
  const fields = Object(item) as Record<string, unknown>;
  const key = textKeys.find((key) => (fields[key] ?? undefined) !== undefined);
  return key ? String(fields[key]).trim() : "";
}
