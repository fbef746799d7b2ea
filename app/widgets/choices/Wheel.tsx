import { useDrag } from "@use-gesture/react";
import {
  type CSSProperties,
  type KeyboardEvent,
  memo,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { platform } from "#app/platform/platform.ts";
import styles from "./Wheel.module.css";

interface WheelProps {
  /** What the wheel chooses, for those who cannot see it. */
  label: string;
  items: readonly string[];
  /** How the rows look where they show more than those texts. */
  views?: readonly ReactNode[];
  rowHeight?: number;
  index: number;
  /** Told of every row that comes to the middle. */
  onChange: (index: number) => void;
  height?: number;
  /** Whether lines mark the row in the middle. */
  band?: boolean;
}

const PAGE = 5;
/** So many rows exist on either side of the middle: more than a finger can turn at once. */
const REACH = 120;
/** Digits typed within this time of each other, in milliseconds, belong to one number. */
const TYPING_PAUSE = 1500;

/** Rows that are turned by touch, mouse wheel, click or keyboard; the one in the middle is chosen. */
export function Wheel(props: WheelProps) {
  const { label, items, views = items, rowHeight = 44, index, height = 250, band = false } = props;
  const onChange = (place: number) => {
    if (place !== index) platform.haptics.tick();
    props.onChange(place);
  };
  const rows = useRef<HTMLDivElement>(null);
  const [middle, setMiddle] = useState(index);
  if (Math.abs(index - middle) > REACH / 2) setMiddle(index);
  const first = Math.max(0, middle - REACH);
  const end = Math.min(items.length, middle + REACH + 1);

  // A wheel that was turned is there already, perhaps further; only when its owner wants another row is it moved.
  const told = useRef(-1);
  useLayoutEffect(() => {
    if (!rows.current || told.current === index) return;
    told.current = index;
    rows.current.scrollTop = index * rowHeight;
  });
  // Marked by hand: a turn changes two rows, and the others need not be looked at.
  useLayoutEffect(() => {
    const row = rows.current?.firstElementChild?.children[index - first];
    row?.setAttribute("data-chosen", "true");
    return () => row?.removeAttribute("data-chosen");
  });

  const above = (height - rowHeight) / 2;
  const within = (place: number) => Math.max(0, Math.min(items.length - 1, place));
  const follow = (element: Element) => {
    const place = within(Math.round(element.scrollTop / rowHeight));
    if (place === told.current) return;
    told.current = place;
    onChange(place);
  };
  // One notch of a mouse wheel is one row. Browsers scroll further, past every other one.
  const notch = useEffectEvent((event: WheelEvent) => {
    if (Math.abs(event.deltaY) < rowHeight) return;
    event.preventDefault();
    onChange(within(index + Math.sign(event.deltaY)));
  });
  useEffect(() => {
    const element = rows.current;
    const listen = (event: WheelEvent) => notch(event);
    element?.addEventListener("wheel", listen, { passive: false });
    return () => element?.removeEventListener("wheel", listen);
  }, []);

  // A mouse pulls the rows as a finger does, which the browser sees to by itself.
  const pull = useDrag(
    ({ event, movement: [, down], memo: start = rows.current?.scrollTop }) => {
      if (rows.current && "pointerType" in event && event.pointerType === "mouse")
        rows.current.scrollTop = start - down;
      return start;
    },
    { axis: "y", filterTaps: true, tapsThreshold: 10 },
  );

  const typed = useRef({ text: "", time: 0 });
  const type = (digit: string) => {
    const time = platform.clock.now();
    const before = time - typed.current.time < TYPING_PAUSE ? typed.current.text : "";
    // 8 is 08时 too, and a digit that leads nowhere begins another number.
    for (const text of [before + digit, digit]) {
      const place = items.findIndex((item) => Number.parseInt(item, 10) === Number(text));
      if (place < 0) continue;
      typed.current = { text, time };
      return onChange(place);
    }
  };
  const press = (event: KeyboardEvent) => {
    const steps: Record<string, number> = {
      ArrowUp: -1,
      ArrowDown: 1,
      PageUp: -PAGE,
      PageDown: PAGE,
      Home: -items.length,
      End: items.length,
    };
    const step = steps[event.key];
    if (step === undefined) return /^\d$/.test(event.key) ? type(event.key) : undefined;
    event.preventDefault();
    onChange(within(index + step));
  };

  return (
    <div
      className={styles.wheel}
      style={{ height, "--row": `${rowHeight}px`, "--above": `${above}px` } as CSSProperties}
      data-band={band}
    >
      <div
        {...pull()}
        ref={rows}
        className={styles.rows}
        role="spinbutton"
        tabIndex={0}
        aria-label={label}
        aria-valuenow={index}
        aria-valuemin={0}
        aria-valuemax={items.length - 1}
        aria-valuetext={items[index]}
        onKeyDown={press}
        onScroll={({ currentTarget }) => follow(currentTarget)}
        onClick={({ clientY, currentTarget }) => {
          const fromMiddle = clientY - currentTarget.getBoundingClientRect().top - height / 2;
          currentTarget.scrollTo({ top: (index + Math.round(fromMiddle / rowHeight)) * rowHeight, behavior: "smooth" });
        }}
      >
        <div
          aria-hidden
          style={{ paddingBlock: `${above + first * rowHeight}px ${above + (items.length - end) * rowHeight}px` }}
        >
          <Rows items={views} first={first} end={end} />
        </div>
      </div>
    </div>
  );
}

const Rows = memo(({ items, first, end }: { items: readonly ReactNode[]; first: number; end: number }) =>
  items.slice(first, end).map((item, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
    <div key={first + place} className={styles.row}>
      {item}
    </div>
  )),
);
