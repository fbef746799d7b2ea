import type { ComponentProps } from "react";
import { useTyping } from "./useTyping.ts";

interface LineFieldProps extends Pick<ComponentProps<"input">, "ref" | "onFocus" | "onBlur"> {
  /** What is asked for, for those who cannot see it. A label around the field says it too. */
  label?: string;
  hint: string;
  value: string;
  onChanged: (value: string) => void;
  /** So many characters fit in, unless whoever keeps the text sees to that. */
  limit?: number;
  className?: string | undefined;
}

/** Takes one line of text. */
export function LineField({ label, hint, value, onChanged, limit, ...field }: LineFieldProps) {
  // By characters: a rare one takes two places in a string, and half of it is none.
  const typing = useTyping(value, (typed) => onChanged([...typed].slice(0, limit).join("")));
  return (
    <input
      {...field}
      {...typing}
      aria-label={label}
      placeholder={hint}
      autoComplete="off"
      enterKeyHint="done"
      onKeyDown={({ key, currentTarget, nativeEvent }) =>
        key === "Enter" && !nativeEvent.isComposing && currentTarget.blur()
      }
    />
  );
}
