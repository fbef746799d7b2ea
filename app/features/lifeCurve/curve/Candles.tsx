import type { ScoreDetail } from "#contract/lifeCurve.ts";
import styles from "./Candles.module.css";

interface CandlesProps {
  candles: readonly Pick<ScoreDetail, "open" | "close" | "high" | "low">[];
  /** The width that each has. */
  slot: number;
  /** Of the whole scale, from 0 to 100. */
  height: number;
}

const BODY = 5;

/** Two drawings a colour, however many candles there are. */
export const Candles = ({ candles, slot, height }: CandlesProps) => {
  const y = (score: number) => height * (1 - score / 100);
  const drawn = candles.map(({ open, close, high, low }, place) => {
    const x = (place + 0.5) * slot;
    const [top, bottom] = [y(Math.max(open, close)), y(Math.min(open, close))];
    // A year that closes where it opened is a line.
    const body = `M${x - BODY / 2} ${top}h${BODY}v${Math.max(1, bottom - top)}h${-BODY}z`;
    return { isRising: close >= open, wick: `M${x} ${y(high)}V${y(low)}`, body };
  });
  return [true, false].map((isRising) => {
    const ofColor = drawn.filter((each) => each.isRising === isRising);
    return (
      <g key={String(isRising)} className={styles.candles} data-rising={isRising}>
        <path d={ofColor.map(({ wick }) => wick).join("")} />
        <path d={ofColor.map(({ body }) => body).join("")} />
      </g>
    );
  });
};
