import { type ReactNode, type UIEvent, useLayoutEffect, useRef, useState } from "react";
import { modulo } from "#engines/modulo.ts";
import styles from "./CardRing.module.css";

interface CardRingProps {
  /** The first one stands in the middle until somebody goes on. */
  cards: readonly ReactNode[];
  /** From one card to the next. */
  pitch: number;
}

/** Nobody goes round so often in one direction. */
const ROUNDS = 50;

/** Cards side by side, the last followed by the first; a finger pushes them. */
export function CardRing({ cards, pitch }: CardRingProps) {
  const strip = useRef<HTMLDivElement>(null);
  /** Counted on from the first round, as all places. */
  const [middle, setMiddle] = useState(0);
  const before = ROUNDS * cards.length;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another width moves the card out of the middle
  useLayoutEffect(() => {
    if (strip.current) strip.current.scrollLeft = (before + middle) * pitch;
  }, [pitch]);

  const follow = ({ currentTarget }: UIEvent) => setMiddle(Math.round(currentTarget.scrollLeft / pitch) - before);
  /** Of all places of a card the one nearest to the middle. */
  const placeOf = (card: number) => {
    const leftmost = middle - Math.floor(cards.length / 2);
    return leftmost + modulo(card - leftmost, cards.length);
  };
  return (
    <div
      ref={strip}
      className={styles.strip}
      style={{ gridTemplateColumns: `calc(100% + ${(2 * before - 1) * pitch}px)` }}
      onScroll={follow}
    >
      {cards.map((card, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change their order
          key={index}
          className={styles.card}
          data-current={placeOf(index) === middle}
          style={{ width: pitch, left: `calc(50% + ${placeOf(index) * pitch}px)` }}
        >
          {card}
        </div>
      ))}
    </div>
  );
}
