import { type ReactNode, useLayoutEffect, useRef } from "react";
import styles from "./FitText.module.css";

/** One line of text that becomes smaller, never larger, to fit the width it is given. */
export function FitText({ children, align = "center" }: { children: ReactNode; align?: "left" | "center" | "right" }) {
  const box = useRef<HTMLSpanElement>(null);
  const text = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const [outer, inner] = [box.current, text.current];
    if (!outer || !inner) return;
    // The text is watched too: it grows when its font arrives.
    const observer = new ResizeObserver(() => {
      const scale = outer.clientWidth / inner.offsetWidth;
      inner.style.scale = scale < 1 ? String(scale) : "";
    });
    observer.observe(outer);
    observer.observe(inner);
    return () => observer.disconnect();
  }, []);
  return (
    <span ref={box} className={styles.box} style={{ justifyContent: align }}>
      <span ref={text} className={styles.text} style={{ transformOrigin: align }}>
        {children}
      </span>
    </span>
  );
}
