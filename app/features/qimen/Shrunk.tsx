import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import styles from "./Shrunk.module.css";

/** Lays its content out at least so wide, and makes it smaller as a whole where there is less room. */
export function Shrunk({ width, children }: { width: number; children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState<{ scale: number; height: number }>();
  useLayoutEffect(() => {
    const [outer, inner] = [box.current, content.current];
    if (!outer || !inner) return;
    const observer = new ResizeObserver(() => {
      const scale = outer.clientWidth / width;
      setSize(scale < 1 ? { scale, height: inner.offsetHeight * scale } : undefined);
    });
    observer.observe(outer);
    observer.observe(inner);
    return () => observer.disconnect();
  }, [width]);
  return (
    <div ref={box} className={styles.box} style={{ height: size?.height }}>
      <div ref={content} style={{ minWidth: width, scale: size && String(size.scale) }}>
        {children}
      </div>
    </div>
  );
}
