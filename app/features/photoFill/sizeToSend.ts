const LONGEST_SIDE = 1600;
/** A long list stays readable when it keeps its width. */
const LIST = { width: 800, height: 16_000 };

/** How large a picture is sent: small enough to travel, large enough to be read. */
export function sizeToSend({ width, height }: { width: number; height: number }) {
  const scale =
    height > 2 * width
      ? Math.min(1, LIST.width / width, LIST.height / height)
      : Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) };
}
