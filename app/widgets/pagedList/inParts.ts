import type { HttpResult } from "#contract/HttpResult.ts";
import { LONGEST_PAGE } from "#contract/paging.ts";

type Ask<Item> = (pageNum: number, pageSize: number) => Promise<HttpResult<readonly Item[]>>;

/** Whoever has scrolled further has all of it asked anew, in several parts. Only such a first page is ever longer. */
export const inParts =
  <Item>(ask: Ask<Item>): Ask<Item> =>
  async (pageNum, pageSize) => {
    if (pageSize <= LONGEST_PAGE) return ask(pageNum, pageSize);
    const items: Item[] = [];
    for (let part = 1; ; part++) {
      const answer = await ask(part, LONGEST_PAGE);
      if (!answer.success) return answer;
      items.push(...answer.data);
      if (answer.data.length < LONGEST_PAGE || items.length >= pageSize)
        return { ...answer, data: items.slice(0, pageSize) };
    }
  };
