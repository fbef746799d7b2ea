/**
 * The fields of a record that are no longer what they were, or undefined when all are. Those that mean nothing without
 * each other count as one.
 */
export function changesOf<Record extends object>(
  now: Record,
  before: Record,
  together: readonly (readonly (keyof Record)[])[] = [],
): Partial<Record> | undefined {
  const names = Object.keys(now) as (keyof Record)[];
  const changed = names.filter((name) => now[name] !== before[name]);
  const all = changed.flatMap((name) => together.find((group) => group.includes(name)) ?? [name]);
  if (all.length > 0) return Object.fromEntries(all.map((name) => [name, now[name]])) as Partial<Record>;
}
