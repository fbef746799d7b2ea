import { type RefObject, useEffect, useRef } from "react";
import type { PagedList } from "#app/core/PagedList.ts";

/** For what stands behind the last item, right in the view that scrolls: this near to it the next page is fetched. */
export function useNextPage<Item extends { readonly id: string }>(
  list: PagedList<Item>,
  near: number,
): RefObject<HTMLDivElement | null> {
  const end = useRef<HTMLDivElement>(null);
  const { items } = list;
  // Begun anew with every page: one that does not fill the screen is followed by the next. After a failure nothing
  // changes, so that nothing is asked until the user scrolls here again or taps.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    const { current } = end;
    if (!current) return;
    const sight = new IntersectionObserver(([entry]) => entry?.isIntersecting && void list.loadNext(), {
      root: current.parentElement,
      rootMargin: `${near}px`,
    });
    sight.observe(current);
    return () => sight.disconnect();
  }, [list, items]);
  return end;
}
