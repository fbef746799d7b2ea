import type { KeyboardEvent } from "react";

/**
 * Lets arrow keys choose among the radio buttons of a group: each key goes so many buttons further, Home and End to the
 * ends. The chosen one has the focus.
 */
export const walkRadios = (steps: Readonly<Record<string, number>>) => (event: KeyboardEvent) => {
  const radios = [...event.currentTarget.querySelectorAll<HTMLElement>("[role=radio]")];
  const step = steps[event.key];
  const ends: Record<string, number> = { Home: 0, End: radios.length - 1 };
  const next = step === undefined ? ends[event.key] : radios.indexOf(event.target as HTMLElement) + step;
  if (next === undefined) return;
  event.preventDefault();
  radios[next]?.click();
  radios[next]?.focus();
};
