import { type PointerEvent, useRef, useState } from "react";
import styles from "./IndexedSections.module.css";

interface IndexedSectionsProps {
  /** A line of the content that stands in 【】 is a title of its own. */
  sections: readonly { readonly title: string; readonly content: string }[];
}

/** How far below the top a section may begin and count as the one that is read. */
const NEAR = 24;

/** Texts below each other, with a strip of their titles beside them: for taps, and for a finger that slides along it. */
export function IndexedSections({ sections }: IndexedSectionsProps) {
  const texts = useRef<HTMLDivElement>(null);
  const [read, setRead] = useState(0);
  const [held, setHeld] = useState<number>();
  /** Whether a title has led here. It stays marked until somebody scrolls on: the last texts never reach the top. */
  const isLed = useRef(false);

  const follow = () => {
    if (isLed.current) return;
    const top = texts.current?.getBoundingClientRect().top ?? 0;
    const tops = Array.from(texts.current?.children ?? [], (section) => section.getBoundingClientRect().top - top);
    setRead(
      Math.max(
        0,
        tops.findLastIndex((each) => each <= NEAR),
      ),
    );
  };
  const takeOver = () => {
    isLed.current = false;
  };
  const show = (place: number, behavior: ScrollBehavior) => {
    isLed.current = true;
    setRead(place);
    texts.current?.children[place]?.scrollIntoView({ behavior, block: "start" });
  };

  const slide = ({ buttons, clientY, currentTarget }: PointerEvent) => {
    if (!buttons) return;
    const titles = Array.from(currentTarget.children, (title) => title.getBoundingClientRect().bottom);
    const below = titles.findIndex((bottom) => clientY < bottom);
    const place = below < 0 ? sections.length - 1 : below;
    if (place === (held ?? read)) return;
    setHeld(place);
    show(place, "instant");
  };
  const release = () => setHeld(undefined);

  return (
    <div className={styles.page}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: keys scroll it, too */}
      <div
        ref={texts}
        className={styles.texts}
        onScroll={follow}
        onPointerDown={takeOver}
        onWheel={takeOver}
        onKeyDown={takeOver}
      >
        {sections.map(({ title, content }) => (
          <section key={title}>
            <h2>{title}</h2>
            {content.split("\n").map((line, place) => {
              const [, heading] = /^【(.+)】$/.exec(line) ?? [];
              // biome-ignore lint/suspicious/noArrayIndexKey: a text is its lines in their order
              return heading ? <h3 key={place}>{heading}</h3> : <p key={place}>{line}</p>;
            })}
          </section>
        ))}
      </div>
      <nav
        className={styles.index}
        onPointerMove={slide}
        onPointerUp={release}
        onPointerCancel={release}
        onPointerLeave={release}
      >
        {sections.map(({ title }, place) => (
          <button key={title} type="button" aria-current={place === read} onClick={() => show(place, "smooth")}>
            {title}
            {place === held && <span className={styles.bubble}>{title}</span>}
          </button>
        ))}
      </nav>
    </div>
  );
}
