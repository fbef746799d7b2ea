import { observer } from "mobx-react-lite";
import { type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef, useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { platform } from "#app/platform/platform.ts";
import type { ScoreDetail } from "#contract/lifeCurve.ts";
import { runningYear } from "#engines/bazi/index.ts";
import { Candles } from "./Candles.tsx";
import { YearCard } from "./YearCard.tsx";
import styles from "./YearPlot.module.css";

/** Of the scale from 0 to 100. */
export const HEIGHT = 264;
const SLOT = 12;
/** Between a candle and the card about it. */
const GAP = 10;

const AGES = [1, 11, 21, 31, 41, 51, 61, 71, 81, 91];

const middleOf = (place: number) => (place + 0.5) * SLOT;

/** A candle a year. A tap or the arrow keys choose one, and a card tells of it. */
export const YearPlot = observer(function YearPlot({ years }: { years: readonly ScoreDetail[] }) {
  const plot = useRef<HTMLDivElement>(null);
  const card = useRef<HTMLDivElement>(null);
  const [selected, select] = useState<number>();
  const present = years.findIndex(({ year }) => year === runningYear(platform.clock.now()));
  const chosen = selected === undefined ? undefined : years[selected];

  useLayoutEffect(() => {
    if (plot.current) plot.current.scrollLeft = middleOf(present) - plot.current.clientWidth / 2;
  }, [present]);
  useLayoutEffect(() => {
    if (selected !== undefined && plot.current && card.current) placeBeside(selected, card.current, plot.current);
  }, [selected]);

  const tap = ({ target, currentTarget, nativeEvent: { offsetX, offsetY } }: MouseEvent) => {
    const place = Math.floor(offsetX / SLOT);
    // A tap on the card or below the candles closes the card, as a second one on the same candle does.
    const isOnYear = target === currentTarget && offsetY < HEIGHT && place < years.length;
    select(isOnYear && place !== selected ? place : undefined);
  };
  const walk = (event: KeyboardEvent) => {
    const from = selected ?? Math.max(0, present);
    const last = years.length - 1;
    const places: Record<string, number> = { ArrowLeft: from - 1, ArrowRight: from + 1, Home: 0, End: last };
    const place = places[event.key];
    if (place === undefined) return;
    event.preventDefault();
    select(Math.max(0, Math.min(place, last)));
  };
  const told = chosen ?? years[Math.max(0, present)];
  return (
    <div ref={plot} className={styles.plot}>
      <div
        className={styles.years}
        style={{ width: years.length * SLOT }}
        role="slider"
        tabIndex={0}
        aria-label={t("流年走势图")}
        aria-valuemin={years[0]?.year}
        aria-valuemax={years.at(-1)?.year}
        aria-valuenow={told?.year}
        aria-valuetext={told?.reason}
        onClick={tap}
        onKeyDown={walk}
        // The card closes with a tap elsewhere, but not when the whole app goes out of sight.
        onBlur={() => document.hasFocus() && select(undefined)}
      >
        <svg width={years.length * SLOT} height={HEIGHT + 24} aria-hidden>
          {years.map(({ age }, place) =>
            AGES.includes(age) || place === selected ? (
              <path
                key={age}
                className={styles.guide}
                data-chosen={place === selected}
                d={`M${middleOf(place)} 0v${HEIGHT}`}
              />
            ) : null,
          )}
          <Candles candles={years} slot={SLOT} height={HEIGHT} />
          <path className={styles.ground} d={`M0 ${HEIGHT}h${years.length * SLOT}`} />
          {years.map(({ age }, place) =>
            AGES.includes(age) ? (
              <text key={age} x={middleOf(place)} y={HEIGHT + 16}>
                {age}
              </text>
            ) : null,
          )}
        </svg>
        {chosen && (
          <div key={selected} ref={card} className={styles.card} aria-hidden>
            <YearCard year={chosen} />
          </div>
        )}
      </div>
    </div>
  );
});

/**
 * Puts the card on the side of its candle that has more room. On a phone neither has enough: there the candles glide
 * until the chosen one stands beside the card.
 */
function placeBeside(place: number, card: HTMLElement, plot: HTMLElement) {
  const width = plot.clientWidth;
  card.style.maxWidth = `${width - 3 * SLOT}px`;
  const free = width - card.offsetWidth;
  const middle = middleOf(place);
  const inSight = middle - plot.scrollLeft;
  const isBeside = (inSight >= 0 && inSight + GAP <= free) || (inSight <= width && inSight - GAP >= card.offsetWidth);
  const toTheLeft = middle - free / 2;
  const isNearEnd = toTheLeft > plot.scrollWidth - width;
  const scrolled = isBeside ? plot.scrollLeft : isNearEnd ? middle + free / 2 - width : toTheLeft;
  plot.scrollTo({ left: scrolled, behavior: platform.reducedMotion ? "auto" : "smooth" });

  const x = middle - scrolled;
  const left = x < width / 2 ? Math.min(x + GAP, free) : Math.max(x - GAP - card.offsetWidth, 0);
  card.style.left = `${scrolled + left}px`;
  card.style.top = `${Math.max(0, (HEIGHT - card.offsetHeight) / 2)}px`;
}
