/** The paths whose bodies hold nothing about a person and no secret. */
const openPaths = ["/dict/", "/explain/", "/tool/", "/app/upgrade/", "/circulation/", "/member/config"];

const LONGEST = 120;
const SHOWN = 24;

/** A body as a developer may read it in the log. */
export function describeBody(path: string, body: unknown): string {
  if (!openPaths.some((open) => path.startsWith(open))) return "[已隐藏]";
  return (
    JSON.stringify(body, (_key, value) =>
      typeof value === "string" && value.length > LONGEST
        ? `${value.slice(0, SHOWN)}...(${value.length} chars)`
        : value,
    ) ?? ""
  );
}
