import { z } from "#contract/zod.ts";

/** So many entries of a list the server hands out at once, where nothing else is said. */
export const LONGEST_PAGE = 1000;

/** Which page of a list is asked for, and how long pages are. */
export const paging = (pageSize: number, longest = LONGEST_PAGE) => ({
  pageNum: z.coerce.number().int().min(1).max(1_000_000).default(1),
  pageSize: z.coerce.number().int().min(1).max(longest).default(pageSize),
});

export interface Page {
  readonly pageNum: number;
  readonly pageSize: number;
}
