import { useEffect, useRef } from "react";
import { useKeyboardInset } from "./frame/useKeyboardInset.ts";

/** For a field that scrolls back into sight when the keyboard takes the place where the user writes. */
export function useAboveKeyboard<Field extends HTMLElement>() {
  const field = useRef<Field>(null);
  const keyboard = useKeyboardInset();
  useEffect(() => {
    const { current } = field;
    if (keyboard && current === document.activeElement)
      current?.scrollIntoView({ block: "center", behavior: "smooth" });
  }, [keyboard]);
  return field;
}
