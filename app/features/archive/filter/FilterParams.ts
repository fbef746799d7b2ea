import { archiveFilters, type FilterKey } from "#contract/archiveFilters.ts";

/** What is asked for, as it is sent: nothing that is empty, several choices joined by commas. */
export type FilterParams = { readonly [Key in FilterKey]?: string } & {
  /** The place that the codes mean, in words. */
  readonly regionAddress?: string;
};

/** Whether any birth is kept out of the list. */
export const hasFilter = (params: FilterParams): boolean =>
  Object.keys(archiveFilters).some((key) => params[key as FilterKey]);

export const choicesIn = (params: FilterParams, key: FilterKey): string[] => params[key]?.split(",") ?? [];

/** The same question with other values; an empty one takes its filter away. */
export const withValues = (params: FilterParams, values: FilterParams): FilterParams =>
  Object.fromEntries(Object.entries({ ...params, ...values }).filter(([, value]) => value));

export const withChoices = (params: FilterParams, key: FilterKey, choices: readonly string[]): FilterParams =>
  withValues(params, { [key]: choices.join() });

/** Takes a choice, or takes it back. */
export function withToggled(params: FilterParams, key: FilterKey, choice: string): FilterParams {
  const choices = choicesIn(params, key);
  const others = choices.filter((each) => each !== choice);
  return withChoices(params, key, others.length < choices.length ? others : [...choices, choice]);
}
