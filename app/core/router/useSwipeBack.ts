import { type RefObject, useEffect } from "react";
import { followTouches } from "./followTouches.ts";
import { TRANSITION_TIME } from "./Navigator.ts";
import type { Page } from "./Page.ts";

/** How far from the left edge a back swipe may begin. */
const EDGE = 20;
/** Below this distance nobody can say yet which way a finger goes. */
const SLOP = 8;
/** A quick swipe closes the page wherever it ends, in pixels a millisecond. */
const QUICK = 0.5;

/** Lets a finger that starts at the left edge push the page aside; past the middle, or quickly, it closes. */
export function useSwipeBack(layer: RefObject<HTMLElement | null>, page: Page, enabled: boolean) {
  useEffect(() => {
    const element = layer.current;
    if (!element || !enabled) return;
    let start: Touch | undefined;
    let startTime = 0;
    let pushed = 0;

    const push = (right: number) => {
      pushed = right;
      element.dataset.pushed = "";
      element.style.transform = `translateX(${right}px)`;
    };
    const comeBack = () => {
      element.style.transform = "";
      const from = { transform: `translateX(${pushed}px)` };
      element.animate([from, { transform: "none" }], { duration: TRANSITION_TIME, easing: "ease-out" }).onfinish = () =>
        delete element.dataset.pushed;
    };

    const down = (event: TouchEvent) => {
      const touch = event.touches[0];
      // A second finger ends the swipe.
      if (pushed) comeBack();
      const isFree = !page.onBack && !page.mayLeave;
      start = event.touches.length === 1 && touch && touch.clientX < EDGE && isFree ? touch : undefined;
      startTime = event.timeStamp;
      pushed = 0;
    };
    const move = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (!start || !touch) return;
      const right = touch.clientX - start.clientX;
      if (!pushed && Math.abs(touch.clientY - start.clientY) > Math.max(right, SLOP)) start = undefined;
      else if (pushed || right > SLOP) {
        event.preventDefault();
        push(Math.max(1, right));
      }
    };
    const up = (event: TouchEvent) => {
      if (!start || !pushed) return;
      start = undefined;
      const isQuick = pushed / (event.timeStamp - startTime) > QUICK;
      if (event.type === "touchend" && (pushed > element.clientWidth / 2 || isQuick)) page.close();
      else comeBack();
      pushed = 0;
    };

    return followTouches(element, { down, move, up });
  }, [layer, page, enabled]);
}
