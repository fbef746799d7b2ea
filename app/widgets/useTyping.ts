import { type ChangeEvent, type CompositionEvent, useState } from "react";

type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * While an input method still turns letters into characters, only the field knows them: whoever cut the text to its
 * length in the middle of that, or saved it, would have half of what is being typed.
 */
export function useTyping(value: string, onTyped: (value: string) => void) {
  const [unfinished, setUnfinished] = useState<string>();
  return {
    value: unfinished ?? value,
    onChange({ target, nativeEvent }: ChangeEvent<Field>) {
      if ((nativeEvent as InputEvent).isComposing) setUnfinished(target.value);
      else onTyped(target.value);
    },
    onCompositionEnd({ currentTarget }: CompositionEvent<Field>) {
      setUnfinished(undefined);
      onTyped(currentTarget.value);
    },
  };
}
