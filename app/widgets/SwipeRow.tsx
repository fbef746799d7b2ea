import { useDrag } from "@use-gesture/react";
import { type ReactNode, useEffect, useRef, useState } from "react";
import styles from "./SwipeRow.module.css";

export interface SwipeAction {
  key: string;
  label: ReactNode;
  color: string;
  onTap: () => unknown;
}

interface SwipeRowProps {
  actions: readonly SwipeAction[];
  isOpen: boolean;
  onOpenChanged: (isOpen: boolean) => void;
  /** Told how much of the row is pushed aside, from 0 on. */
  onSlide?: (share: number) => void;
  children: ReactNode;
}

/** The width of an action, and how much of the row all of them may take. */
const ACTION = 52;
const LEAST = 0.25;
const MOST = 0.48;
/** Pixels a millisecond of a finger that means it. */
const QUICK = 0.3;

/** A row that a finger pushes aside, so that what can be done with it comes into sight at its end. */
export function SwipeRow({ actions, isOpen, onOpenChanged, onSlide, children }: SwipeRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const [dragged, setDragged] = useState<number>();
  /** The actions of most rows are never seen. */
  const [isUsed, setUsed] = useState(false);
  const full = row.current?.clientWidth || innerWidth;
  const share = Math.min(Math.max((actions.length * ACTION) / full, LEAST), MOST);
  const width = share * full;

  const drag = useDrag(
    ({ movement: [way], velocity: [speed], direction: [towards], last, canceled }) => {
      const slid = Math.min(Math.max((isOpen ? width : 0) - way, 0), width);
      if (!last) {
        setUsed(true);
        setDragged(slid);
        onSlide?.(slid / full);
        return;
      }
      const opens = canceled ? isOpen : speed > QUICK ? towards < 0 : slid > width / 2;
      setDragged(undefined);
      onSlide?.(opens ? share : 0);
      if (opens !== isOpen) onOpenChanged(opens);
    },
    { axis: "x", filterTaps: true },
  );

  useEffect(() => {
    const { current } = row;
    if (!isOpen || !current) return;
    // A finger that pushes an open row back does not push the page.
    const stay = (event: Event) => event.stopPropagation();
    current.addEventListener("touchstart", stay, { passive: true });
    return () => {
      current.removeEventListener("touchstart", stay);
      onSlide?.(0);
    };
  }, [isOpen, onSlide]);

  const slid = dragged ?? (isOpen ? width : 0);
  return (
    <div ref={row} className={styles.row} {...drag()}>
      {isUsed && (
        <div className={styles.actions} style={{ width }} inert={!isOpen} data-actions>
          {actions.map(({ key, label, color, onTap }) => (
            <button key={key} type="button" data-key={key} style={{ background: color }} onClick={onTap}>
              <span>{label}</span>
            </button>
          ))}
        </div>
      )}
      <div
        className={styles.content}
        data-dragged={dragged !== undefined}
        style={{ transform: slid > 0 ? `translateX(${-slid}px)` : undefined }}
      >
        {children}
      </div>
    </div>
  );
}
