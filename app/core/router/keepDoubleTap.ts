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
 * that passes under the finger. Who takes one of a list away does not mean the next one, which moves into its place,
 * and who saves a page not the button that it uncovers. Arrows lead back as quickly as somebody can tap.
 */
export function keepDoubleTap(event: MouseEvent, page: Page, last: RefObject<Tap | undefined>) {
  const { detail, clientX: x, clientY: y, target } = event;
  const tap = { page, x, y, button: (target as Element).closest("button") };
  const before = last.current;
  const isDouble = detail > 1 && before && Math.hypot(x - before.x, y - before.y) < ONE_SPOT;
  if (!isDouble || isMeant(before, tap)) {
    last.current = tap;
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}

function isMeant(first: Tap, second: Tap): boolean {
  // One that was drawn anew is the same.
  const isSame = nameOf(first) === nameOf(second);
  if (first.page === second.page) return isSame || isThere(first) || isOnPad(second);
  const arePages = first.page.kind === "page" && second.page.kind === "page";
  return isSame && arePages && second.page.key < first.page.key;
}

const isThere = ({ x, y, button }: Tap) => button?.contains(document.elementFromPoint(x, y)) ?? true;

/** Keys that change with every tap, as those of the four pillars, are known by heart: 甲 and 子 lie in one spot. */
const isOnPad = ({ button }: Tap) => Boolean(button?.closest("[data-pad]"));

const nameOf = ({ button }: Tap) => button?.getAttribute("aria-label") ?? button?.textContent;
