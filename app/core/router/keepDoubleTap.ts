import type { MouseEvent, RefObject } from "react";
import type { Page } from "./Page.ts";

export interface Tap {
  readonly page: Page;
  readonly x: number;
  readonly y: number;
  readonly button: Element | null;
}

/** Two taps that lie further apart, in pixels, mean two things. */
const ONE_SPOT = 24;

/**
 * Who taps 删除 twice means the dialog both times, not what lies below it, and who taps 记录 twice not the arrow back
 * that passes under the finger. Who takes one of a list away does not mean the next one, which moves into its place.
 * Pages may be left as quickly as somebody can tap.
 */
export function keepDoubleTap(event: MouseEvent, page: Page, last: RefObject<Tap | undefined>) {
  const { detail, clientX: x, clientY: y, target } = event;
  const tap = { page, x, y, button: (target as Element).closest("button") };
  const before = last.current;
  const isDouble = detail > 1 && before && Math.hypot(x - before.x, y - before.y) < ONE_SPOT;
  const leadsBack = before?.page.kind === "page" && page.kind === "page" && page.key < before.page.key;
  if (!isDouble || leadsBack || (before.page === page && !isReplaced(before, tap))) {
    last.current = tap;
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}

/** Whether something else lies now where the first button was. One that was only drawn anew is the same. */
function isReplaced({ x, y, button }: Tap, { button: next }: Tap): boolean {
  if (!button || button === next || (next && nameOf(button) === nameOf(next))) return false;
  return !button.contains(document.elementFromPoint(x, y));
}

const nameOf = (button: Element) => button.getAttribute("aria-label") ?? button.textContent;
