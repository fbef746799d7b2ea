import { useEffect, useState } from "react";
import { afterPaint } from "#app/core/timers/afterPaint.ts";

/** A value as soon as the picture after its change stands on the screen: for what a tap changes but need not wait for. */
export function useAfterPaint<T>(value: T): T {
  const [painted, setPainted] = useState(value);
  useEffect(() => {
    let isLatest = true;
    afterPaint(() => isLatest && setPainted(value));
    return () => {
      isLatest = false;
    };
  }, [value]);
  return painted;
}
