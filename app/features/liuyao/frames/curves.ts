/** A curve from 0 to 1 by its two handles, as style sheets write it: cubic-bezier(x1, y1, x2, y2). */
function cubicBezier(x1: number, y1: number, x2: number, y2: number) {
  const at = (a: number, b: number, t: number) => 3 * (1 - t) ** 2 * t * a + 3 * (1 - t) * t ** 2 * b + t ** 3;
  return (x: number): number => {
    if (x <= 0 || x >= 1) return Math.max(0, Math.min(1, x));
    let [low, high] = [0, 1];
    for (let step = 0; step < 20; step++) {
      const middle = (low + high) / 2;
      if (at(x1, x2, middle) < x) low = middle;
      else high = middle;
    }
    return at(y1, y2, low);
  };
}

/** Fast at first, then ever slower. */
export const easeOut = cubicBezier(0.215, 0.61, 0.355, 1);
/** Slow at both ends, as a breath is. */
export const easeInOut = cubicBezier(0.445, 0.05, 0.55, 0.95);

export const between = (low: number, value: number, high: number) => Math.max(low, Math.min(high, value));
