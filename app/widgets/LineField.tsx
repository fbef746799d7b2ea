import { type ComponentProps, useState } from "react";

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

/**
 * Takes one line of text. While an input method still turns letters into characters, only the field knows them: a text
 * that is cut to its length in the middle of that would lose what is being typed.
 */
export function LineField({ label, hint, value, onChanged, limit, ...field }: LineFieldProps) {
  const [draft, setDraft] = useState<string>();
  // By characters: a rare one takes two places in a string, and half of it is none.
  const take = (typed: string) => onChanged([...typed].slice(0, limit).join(""));
  return (
    <input
      {...field}
      aria-label={label}
      value={draft ?? value}
      onChange={({ target, nativeEvent }) =>
        (nativeEvent as InputEvent).isComposing ? setDraft(target.value) : take(target.value)
      }
      onCompositionEnd={({ currentTarget }) => {
        setDraft(undefined);
        take(currentTarget.value);
      }}
      placeholder={hint}
      autoComplete="off"
      enterKeyHint="done"
      onKeyDown={({ key, currentTarget, nativeEvent }) =>
        key === "Enter" && !nativeEvent.isComposing && currentTarget.blur()
      }
    />
  );
}
