import type { FocusEvent } from "react";

/** Lets a field that holds a text be typed on where the text ends. */
export const caretToEnd = ({ target }: FocusEvent<HTMLInputElement | HTMLTextAreaElement>) =>
  target.setSelectionRange(target.value.length, target.value.length);
