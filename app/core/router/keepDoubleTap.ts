import type { MouseEvent, RefObject } from "react";
import type { Page } from "./Page.ts";

export interface Tap {
  readonly page: Page;
  readonly x: number;
  readonly y: number;
}

/** Two taps that lie further apart, in pixels, mean two things. */
const ONE_SPOT = 24;

/**
 * Who taps 删除 twice means the dialog both times, not what lies below it, and who taps 记录 twice not the arrow back
 * that passes under the finger. Pages may be left as quickly as somebody can tap.
 */
export function keepDoubleTap(event: MouseEvent, page: Page, last: RefObject<Tap | undefined>) {
  const { detail, clientX: x, clientY: y } = event;
  const before = last.current;
  const isDouble = detail > 1 && before && Math.hypot(x - before.x, y - before.y) < ONE_SPOT;
  const leadsBack = before?.page.kind === "page" && page.kind === "page" && page.key < before.page.key;
  if (!isDouble || before.page === page || leadsBack) {
    last.current = { page, x, y };
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}
