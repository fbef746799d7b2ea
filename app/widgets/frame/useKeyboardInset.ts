import { useEffect, useState } from "react";
import { platform } from "#app/platform/platform.ts";

/** How much of the window the on-screen keyboard covers, in pixels. */
export function useKeyboardInset(): number {
  const [inset, setInset] = useState(0);
  useEffect(() => platform.insets.onChange(({ keyboard }) => setInset(keyboard)), []);
  return inset;
}
