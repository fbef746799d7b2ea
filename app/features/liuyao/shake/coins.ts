import { between, easeOut } from "../frames/curves.ts";

/** How long coins are in the air, in milliseconds. */
export const THROW_TIME = 1500;

/** A coin of a throw, and where it comes to lie in its third of the field, both ways from 0 to 1. */
export interface Coin {
  readonly isBack: boolean;
  /** Nothing before the first throw: then the coins lie in a row. */
  readonly place?: readonly [x: number, y: number];
}

/** The field and the coins, in pixels of the frame. */
const FIELD = { width: 375, height: 378 };
const SIZE = 80;
const TOP = 47;

function landing({ place }: Coin, number: number): [x: number, y: number] {
  const cell = FIELD.width / 3;
  if (!place) return [(FIELD.width - 3 * SIZE - 60) / 2 + number * (SIZE + 30), TOP];
  return [number * cell + place[0] * (cell - SIZE), TOP + place[1] * (FIELD.height - SIZE - TOP)];
}

/**
 * Where coin 0, 1 or 2 is so long after it was thrown: in from the lower left, one after the other, with a last hop on
 * the ground. It spins by getting narrow and wide again, shows its other side in between, and ends as it began.
 */
export function coinAt(coin: Coin, number: number, elapsed: number): { transform: string; isTurned: boolean } {
  const [x, y] = landing(coin, number);
  const flight = easeOut(between(0, (elapsed - 70 * number) / 800, 1));
  const hop = 13 * Math.sin(Math.PI * between(0, (elapsed - 800) / 600, 1));
  const [startX, startY] = [-SIZE * (number + 1), FIELD.height + 0.15 * SIZE];
  const turned = 2 * Math.PI * easeOut(elapsed / THROW_TIME);
  const width = Math.cos((number + 3) * turned);
  const place = `${inFrame(startX + (x - startX) * flight)}, ${inFrame(startY + (y - startY) * flight - hop)}`;
  const tilt = (0.3 * Math.sin(turned)).toFixed(3);
  return {
    transform: `translate(${place}) rotate(${tilt}rad) scaleX(${Math.abs(width).toFixed(3)})`,
    isTurned: width < 0,
  };
}

const inFrame = (pixels: number) => `calc(${pixels.toFixed(2)} * var(--d))`;
