import { archiveFilters, type FilterKey } from "#contract/archiveFilters.ts";

/** What the filter panel asks for, as it is sent: nothing that is empty, several choices joined by commas. */
export type FilterParams = { readonly [Key in FilterKey]?: string } & {
  /** The place that the codes mean, in words. */
  readonly regionAddress?: string;
};

/** Whether any birth is kept out of the list. */
export const hasFilter = (params: FilterParams): boolean =>
  Object.keys(archiveFilters).some((key) => params[key as FilterKey]);
