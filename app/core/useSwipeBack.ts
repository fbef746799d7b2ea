import { type RefObject, useEffect } from "react";
import type { Page } from "./Page.ts";

/** How far from the left edge a back swipe may begin. */
const EDGE = 20;
/** A quick swipe closes the page wherever it ends, in pixels a millisecond. */
const QUICK = 0.5;

/** Lets a finger that starts at the left edge push the page aside; past the middle, or quickly, it closes. */
export function useSwipeBack(layer: RefObject<HTMLElement | null>, page: Page, enabled: boolean) {
  useEffect(() => {
    const element = layer.current;
    if (!element || !enabled) return;
    let start: Touch | undefined;
    let startTime = 0;
    let moving = false;

    const down = (event: TouchEvent) => {
      const touch = event.touches[0];
      start = event.touches.length === 1 && touch && touch.clientX < EDGE && !page.onBack ? touch : undefined;
      startTime = event.timeStamp;
      moving = false;
    };
    const move = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (!start || !touch) return;
      const right = touch.clientX - start.clientX;
      if (!moving && Math.abs(touch.clientY - start.clientY) > Math.max(right, 8)) start = undefined;
      else if (moving || right > 8) {
        moving = true;
        event.preventDefault();
        element.style.transform = `translateX(${Math.max(0, right)}px)`;
      }
    };
    const up = (event: TouchEvent) => {
      const touch = event.changedTouches[0];
      if (!moving || !start || !touch) return;
      const right = touch.clientX - start.clientX;
      const speed = right / (event.timeStamp - startTime);
      start = undefined;
      if (event.type === "touchend" && (right > element.clientWidth / 2 || speed > QUICK)) page.close();
      else element.style.transform = "";
    };

    element.addEventListener("touchstart", down, { passive: true });
    element.addEventListener("touchmove", move, { passive: false });
    element.addEventListener("touchend", up);
    element.addEventListener("touchcancel", up);
    return () => {
      element.removeEventListener("touchstart", down);
      element.removeEventListener("touchmove", move);
      element.removeEventListener("touchend", up);
      element.removeEventListener("touchcancel", up);
    };
  }, [layer, page, enabled]);
}
