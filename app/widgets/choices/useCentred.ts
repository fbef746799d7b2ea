import { useEffect, useRef } from "react";

/** For a strip that scrolls from side to side: brings the child that is chosen to its middle. */
export function useCentred(chosen: number) {
  const strip = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const { current } = strip;
    const child = current?.children[chosen];
    if (!current || !(child instanceof HTMLElement)) return;
    // Only the strip moves, never the page around it.
    current.scrollTo({ left: child.offsetLeft + (child.offsetWidth - current.clientWidth) / 2 });
  }, [chosen]);
  return strip;
}
