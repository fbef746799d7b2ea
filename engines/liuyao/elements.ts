import { EarthBranch, Element } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";

const elements = new Map(
  EarthBranch.names.map((name) => [name, EarthBranch.fromName(name).getElement().getName()] as const),
);

/** The element of a branch, or "" for any other text. */
export const branchElement = (branch: string): string => elements.get(branch) ?? "";

/**
 * What one element is to another. The names begin with the same element and go round the ring in which each feeds the
 * next; without both elements there is none.
 */
export function relationOf<Name extends string>(names: readonly Name[], from: string, to: string): Name | "" {
  const [start, end] = [Element.names.indexOf(from), Element.names.indexOf(to)];
  return start < 0 || end < 0 ? "" : (names[modulo(end - start, names.length)] as Name);
}

/** The element so many steps round the ring, or "" when there is no start. */
export function elementAfter(element: string, steps: number): string {
  const start = Element.names.indexOf(element);
  return start < 0 ? "" : (Element.names[modulo(start + steps, Element.names.length)] as string);
}
