import type { CSSProperties } from "react";
import styles from "./AppRadio.module.css";
import { useOptimisticChoice } from "./useOptimisticChoice.ts";

/** One choice of a radio: a fixed value and the label that is shown. */
export interface RadioOption {
  value: string;
  label: string;
}

export interface AppRadioProps {
  /** The owner's choice; a value without an option marks none. */
  value: string;
  options: readonly RadioOption[];
  /** A choice is taken back when this yields false or fails. */
  onChanged: (option: RadioOption) => unknown;
  /** What is chosen, for those who cannot see the text beside it. */
  label?: string | undefined;
  width?: number;
  height?: number;
  disabled?: boolean;
  compact?: boolean;
  /** Whether the mark slides from option to option. */
  animated?: boolean;
  spacing?: number;
  padding?: number;
  fontSize?: number;
  fontFamily?: string;
  backgroundColor?: string;
  selectedBackgroundColor?: string;
  unselectedBackgroundColor?: string;
  selectedTextColor?: string;
  unselectedTextColor?: string;
  selectedFontWeight?: number;
  unselectedFontWeight?: number;
}

/** A row of options of which one is chosen. */
export function AppRadio({
  value,
  options,
  onChanged,
  label,
  width,
  height = 36,
  disabled = false,
  compact = false,
  animated = true,
  spacing = 0,
  padding,
  ...look
}: AppRadioProps) {
  const [shown, choose] = useOptimisticChoice(value);
  const selected = options.findIndex((option) => option.value === shown);
  const style = {
    width,
    height: compact ? undefined : height,
    gap: spacing,
    padding,
    "--count": options.length,
    "--selected": selected,
    "--spacing": `${spacing}px`,
    "--bg": look.backgroundColor,
    "--selectedBg": look.selectedBackgroundColor,
    "--unselectedBg": look.unselectedBackgroundColor,
    "--selectedText": look.selectedTextColor,
    "--unselectedText": look.unselectedTextColor,
    "--selectedWeight": look.selectedFontWeight,
    "--unselectedWeight": look.unselectedFontWeight,
    fontSize: look.fontSize,
    fontFamily: look.fontFamily,
  } as CSSProperties;
  return (
    // biome-ignore lint/a11y/useSemanticElements: the options of a fieldset do not grow with it
    <div
      role="group"
      className={styles.radio}
      style={style}
      data-compact={compact}
      data-animated={animated}
      aria-label={label}
    >
      {animated && selected >= 0 && <div className={styles.mark} />}
      {options.map((option) => (
        <button
          key={option.value}
          type="button"
          className={styles.option}
          data-key={option.value}
          aria-pressed={option.value === shown}
          disabled={disabled}
          onClick={() => option.value !== shown && choose(option.value, () => onChanged(option))}
        >
          {option.label}
        </button>
      ))}
    </div>
  );
}
