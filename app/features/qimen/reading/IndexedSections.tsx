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

  const follow = () => {
    const top = texts.current?.getBoundingClientRect().top ?? 0;
    const tops = Array.from(texts.current?.children ?? [], (section) => section.getBoundingClientRect().top - top);
    setRead(
      Math.max(
        0,
        tops.findLastIndex((each) => each <= NEAR),
      ),
    );
  };
  const show = (place: number, behavior: ScrollBehavior) =>
    texts.current?.children[place]?.scrollIntoView({ behavior, block: "start" });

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
      <div ref={texts} className={styles.texts} onScroll={follow}>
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
