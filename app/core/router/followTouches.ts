import type { Cancel } from "#app/platform/clock.ts";

interface TouchFollower {
  down: (event: TouchEvent) => void;
  /** Takes a move away from the browser by its `preventDefault`. */
  move: (event: TouchEvent) => void;
  up: (event: TouchEvent) => void;
}

/** Follows the fingers on a part of the page until it is cancelled. */
export function followTouches(element: HTMLElement, { down, move, up }: TouchFollower): Cancel {
  const following = new AbortController();
  const { signal } = following;
  element.addEventListener("touchstart", down, { passive: true, signal });
  element.addEventListener("touchmove", move, { passive: false, signal });
  element.addEventListener("touchend", up, { signal });
  element.addEventListener("touchcancel", up, { signal });
  return () => following.abort();
}
