import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { platform } from "#app/platform/platform.ts";

/** Anything but false, also later, accepts the choice; an error refuses it. */
export type ChoiceHandler<Choice> = (choice: Choice) => unknown;

/**
 * Shows a choice at once and tells the owner after the frame. When the owner refuses, its own value is back.
 * Of several quick choices only the latest is told, and only the outcome of the latest one counts.
 */
export function useOptimisticChoice<Value>(value: Value) {
  const [shown, setShown] = useState(value);
  const [known, setKnown] = useState(value);
  if (value !== known) {
    setKnown(value);
    setShown(value);
  }

  const owned = useRef(value);
  useLayoutEffect(() => {
    owned.current = value;
  });
  const taps = useRef(0);
  useEffect(
    () => () => {
      taps.current++;
    },
    [],
  );

  const choose = (next: Value, tell: () => unknown) => {
    setShown(next);
    const tap = ++taps.current;
    platform.clock.nextFrame(() =>
      platform.clock.after(0, async () => {
        if (tap !== taps.current) return;
        const accepted = await outcome(tell);
        if (!accepted && tap === taps.current) setShown(owned.current);
      }),
    );
  };
  return [shown, choose] as const;
}

async function outcome(tell: () => unknown): Promise<boolean> {
  try {
    return (await tell()) !== false;
  } catch {
    return false;
  }
}
