import { type ReactNode, type UIEvent, useDeferredValue, useLayoutEffect, useRef, useState } from "react";
import styles from "./EndlessPager.module.css";

interface EndlessPagerProps {
  /** The page in sight. */
  page: number;
  first: number;
  last: number;
  /** Told of the new page when the strip rests. */
  onChanged: (page: number) => void;
  children: (page: number) => ReactNode;
}

/** So many places lie on either side, more than anybody swipes through without a rest. */
const REACH = 30;
/** So many pages on either side exist before they are seen. */
const AHEAD = 2;

/** Pages without end side by side, of which only those near the one in sight exist; a finger pushes them. */
export function EndlessPager({ page, first, last, onChanged, children }: EndlessPagerProps) {
  const strip = useRef<HTMLDivElement>(null);
  const [origin, setOrigin] = useState(page);
  /** Where the strip has come to while it still moves. New pages are made when it rests, unless it runs out of them. */
  const [passing, setPassing] = useState<number | undefined>(undefined);
  const begin = Math.max(first, origin - REACH);
  const end = Math.min(last, origin + REACH);
  const centre = passing ?? page;
  // The others come when there is time.
  const middle = useDeferredValue(centre, Number.NaN);
  const exists = (each: number) => each === centre || Math.abs(each - middle) <= AHEAD;
  const pageIn = ({ scrollLeft, clientWidth }: Element) => begin + Math.round(scrollLeft / clientWidth);

  useLayoutEffect(() => {
    const element = strip.current;
    if (!element) return;
    if (page < begin || page > end) setOrigin(page);
    else if (begin + Math.round(element.scrollLeft / element.clientWidth) !== page)
      element.scrollLeft = (page - begin) * element.clientWidth;
  }, [page, begin, end]);

  const pass = ({ currentTarget }: UIEvent) => {
    const reached = pageIn(currentTarget);
    if (Math.abs(reached - centre) >= AHEAD) setPassing(reached);
  };
  const rest = ({ currentTarget }: UIEvent) => {
    const reached = pageIn(currentTarget);
    setPassing(undefined);
    if (reached === begin || reached === end) setOrigin(reached);
    if (reached !== page) onChanged(reached);
  };

  return (
    <div ref={strip} className={styles.strip} onScroll={pass} onScrollEnd={rest}>
      {Array.from({ length: end - begin + 1 }, (_, place) => begin + place).map((each) => (
        <div key={each} className={styles.place} inert={each !== page}>
          {exists(each) && children(each)}
        </div>
      ))}
    </div>
  );
}
