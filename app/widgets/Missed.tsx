import { type ReactNode, useEffect, useState } from "react";
import { platform } from "#app/platform/platform.ts";

/** So long nobody misses what comes. */
const PATIENCE = 300;

/** What stands in for something on its way. Only whoever waits longer sees it, and what comes sooner is not held up by it. */
export function Missed({ children }: { children: ReactNode }) {
  const [isMissed, setMissed] = useState(false);
  useEffect(() => platform.clock.after(PATIENCE, () => setMissed(true)), []);
  return isMissed && children;
}
