/*
 * Shows the kind of the chart as plain text or, when a handler is given, as a button that opens a
 * list of the three kinds. The choice goes to the handler and is not kept here; the new label
 * comes back through the astroType prop. Only whether the list is open is local state.
 */
import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import type { AstroType } from "#engines/zuvra/index.ts";
import styles from "./AstroTypeSelector.module.css";

/**
 * The order of these keys is the order of the choices in the list.
 */
const labels: Readonly<Record<AstroType, string>> = {
  heaven: text("天盘"),
  earth: text("地盘"),
  human: text("人盘"),
};

interface AstroTypeSelectorProps {
  astroType: AstroType;
  /** Without it the kind of the chart is only shown. */
  onSelected: ((astroType: AstroType) => void) | undefined;
}

/** Chooses where the palaces begin. */
export const AstroTypeSelector = observer(function AstroTypeSelector({
  astroType,
  onSelected,
}: AstroTypeSelectorProps) {
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const label = t(labels[astroType]);
  // Stands below the hooks, which must run in the same order on every render.
  if (!onSelected) return <span className={styles.selector}>{label}</span>;
  const open = async () => {
    if (!button.current) return;
    setOpen(true);
    const choices = (Object.keys(labels) as AstroType[]).map((value) => ({ value, view: t(labels[value]) }));
    const chosen = await showListBelow(button.current, t("命盘类型"), choices);
    setOpen(false);
    // Closing without a choice, or choosing the present kind again, calls nothing.
    if (chosen && chosen !== astroType) onSelected(chosen);
  };
  return (
    <button ref={button} type="button" className={styles.selector} aria-expanded={isOpen} onClick={open}>
      {label}
      <AppImage src="assets/icons/xialahui_icon.png" width={12} height={12} />
    </button>
  );
});
