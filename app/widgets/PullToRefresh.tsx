import { type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import { followTouches } from "#app/core/router/followTouches.ts";
import styles from "./PullToRefresh.module.css";
import { Spinner } from "./Spinner.tsx";

interface PullToRefreshProps {
  /** The view that scrolls. */
  scroller: RefObject<HTMLElement | null>;
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}

/** How far a finger pulls before it lets go, and how much of its way the ring goes along. */
const FAR_ENOUGH = 72;
const RESISTANCE = 0.5;
/** Below this distance nobody can say yet which way a finger goes. */
const SLOP = 8;

/** Loads a view anew when it is pulled down at its upper edge. A ring turns there until that is done. */
export function PullToRefresh({ scroller, onRefresh, children }: PullToRefreshProps) {
  const [pulled, setPulled] = useState(0);
  const [isBusy, setBusy] = useState(false);
  const refresh = useRef(onRefresh);
  refresh.current = onRefresh;

  useEffect(() => {
    const element = scroller.current;
    if (!element) return;
    let start: Touch | undefined;
    let distance = 0;
    const down = ({ touches }: TouchEvent) => {
      start = touches.length === 1 && element.scrollTop <= 0 ? touches[0] : undefined;
      distance = 0;
    };
    const move = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (!start || !touch) return;
      const way = touch.clientY - start.clientY;
      // Upwards it scrolls, and sideways something else moves.
      if (!distance && (way < 0 || Math.abs(touch.clientX - start.clientX) > Math.max(way, SLOP))) start = undefined;
      else if (distance || way > SLOP) {
        if (event.cancelable) event.preventDefault();
        distance = Math.max(1, way);
        setPulled(distance);
      }
    };
    const up = async () => {
      const isFar = distance > FAR_ENOUGH;
      start = undefined;
      distance = 0;
      setPulled(0);
      if (!isFar) return;
      setBusy(true);
      await refresh.current();
      setBusy(false);
    };
    return followTouches(element, { down, move, up });
  }, [scroller]);

  return (
    <div className={styles.place}>
      {children}
      {(isBusy || pulled > 0) && (
        <div
          className={styles.ring}
          data-busy={isBusy}
          style={{ translate: isBusy ? undefined : `0 ${Math.min(pulled * RESISTANCE, FAR_ENOUGH) - 40}px` }}
        >
          <Spinner size={24} />
        </div>
      )}
    </div>
  );
}
