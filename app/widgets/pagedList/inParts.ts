import { type Ask, pageOf } from "#app/core/PagedList.ts";
import { LONGEST_PAGE } from "#contract/paging.ts";

/**
 * Whoever has scrolled further has all of it asked anew, in several parts, while somebody waits for it. Only such a first
 * page is ever longer.
 */
export const inParts =
  <Item extends { readonly id: string }>(ask: Ask<Item>, isAwaited = () => true): Ask<Item> =>
  async (pageNum, pageSize) => {
    if (pageSize <= LONGEST_PAGE) return ask(pageNum, pageSize);
    // What was added meanwhile pushes known ones to the next part.
    const all = new Map<string, Item>();
    for (let part = 1, left = pageSize; ; part++, left -= LONGEST_PAGE) {
      const answer = await ask(part, LONGEST_PAGE);
      if (!answer.success) return answer;
      const { items, hasMore } = pageOf(answer.data, LONGEST_PAGE);
      // The first part may be longer, by what stands before the pages.
      const wanted = left < LONGEST_PAGE ? items.slice(0, left) : items;
      for (const item of wanted) all.set(item.id, item);
      if (!hasMore || left <= LONGEST_PAGE || !isAwaited())
        return { ...answer, data: { items: [...all.values()], hasMore: hasMore || wanted.length < items.length } };
    }
  };
