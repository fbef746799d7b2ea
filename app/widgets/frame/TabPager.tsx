import { type ReactNode, useLayoutEffect, useRef } from "react";
import styles from "./TabPager.module.css";

interface TabPagerProps {
  index: number;
  onChanged: (index: number) => void;
  /** As high as the page in sight, in place of filling the room. */
  hasNaturalHeight?: boolean;
  children: readonly ReactNode[];
}

/** Pages side by side, one of them in sight; a finger pushes them, or a new index. */
export function TabPager({ index, onChanged, hasNaturalHeight = false, children }: TabPagerProps) {
  const pager = useRef<HTMLDivElement>(null);
  /** Where the pages are being moved to; what they pass on the way is not chosen. */
  const heading = useRef<number | undefined>(undefined);
  const isPlaced = useRef(false);

  useLayoutEffect(() => {
    const element = pager.current;
    if (!element) return;
    if (pageIn(element) !== index) {
      heading.current = index;
      element.scrollTo({ left: index * element.clientWidth, behavior: isPlaced.current ? "auto" : "instant" });
    }
    isPlaced.current = true;
  }, [index]);

  const follow = () => {
    const page = pager.current ? pageIn(pager.current) : index;
    if (heading.current === undefined) onChanged(page);
    else if (heading.current === page) heading.current = undefined;
  };
  const takeOver = () => {
    heading.current = undefined;
  };

  return (
    <div
      ref={pager}
      className={styles.pager}
      data-natural={hasNaturalHeight}
      onScroll={follow}
      onTouchStart={takeOver}
      onWheel={takeOver}
    >
      {children.map((child, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change places
        <div key={place} role="tabpanel" className={styles.page} inert={place !== index}>
          {child}
        </div>
      ))}
    </div>
  );
}

const pageIn = ({ scrollLeft, clientWidth }: Element) => Math.round(scrollLeft / clientWidth);
