import { observer } from "mobx-react-lite";
import { type CSSProperties, type PointerEvent, useRef, useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./LetterIndex.module.css";

interface LetterIndexProps {
  letters: readonly string[];
  /** That of the first birth in sight. */
  current: string;
  onChoose: (letter: string) => void;
}

/** The letters at the right edge. A finger that passes over them takes the list along. */
export const LetterIndex = observer(function LetterIndex({ letters, current, onChoose }: LetterIndexProps) {
  const bar = useRef<HTMLDivElement>(null);
  const [touched, setTouched] = useState<{ letter: string; place: number }>();
  const follow = (event: PointerEvent) => {
    const { top = 0, height = 1 } = bar.current?.getBoundingClientRect() ?? {};
    const place = Math.floor(((event.clientY - top) / height) * letters.length);
    const letter = letters[place];
    if (!letter || letter === touched?.letter) return;
    setTouched({ letter, place });
    onChoose(letter);
  };
  const leave = () => setTouched(undefined);
  return (
    <div className={styles.edge}>
      <div
        ref={bar}
        className={styles.bar}
        style={{ "--letters": letters.length } as CSSProperties}
        aria-hidden
        onPointerDown={(event) => {
          event.currentTarget.setPointerCapture(event.pointerId);
          follow(event);
        }}
        onPointerMove={(event) => touched && follow(event)}
        onPointerUp={leave}
        onPointerCancel={leave}
      >
        {letters.map((letter) => (
          <span key={letter} data-current={letter === (touched?.letter ?? current)}>
            {t(letter)}
          </span>
        ))}
        {touched && (
          <div className={styles.hint} style={{ top: `${(100 * (touched.place + 0.5)) / letters.length}%` }}>
            {t(touched.letter)}
          </div>
        )}
      </div>
    </div>
  );
});
