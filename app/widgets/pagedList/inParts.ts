import type { HttpResult } from "#contract/HttpResult.ts";

type Ask<Item> = (pageNum: number, pageSize: number) => Promise<HttpResult<readonly Item[]>>;

/** The server hands out no more than this at once. */
const MOST = 1000;

/** Whoever has scrolled further has all of it asked anew, in several parts. Only such a first page is ever longer. */
export const inParts =
  <Item>(ask: Ask<Item>): Ask<Item> =>
  async (pageNum, pageSize) => {
    if (pageSize <= MOST) return ask(pageNum, pageSize);
    const items: Item[] = [];
    for (let part = 1; ; part++) {
      const answer = await ask(part, MOST);
      if (!answer.success) return answer;
      items.push(...answer.data);
      if (answer.data.length < MOST || items.length >= pageSize) return { ...answer, data: items.slice(0, pageSize) };
    }
  };
