import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { usePage } from "#app/core/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { AstroType } from "#engines/zuvra/index.ts";
import styles from "./AstroTypeSelector.module.css";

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
  if (!onSelected) return <span className={styles.selector}>{label}</span>;
  const open = async () => {
    if (!button.current) return;
    setOpen(true);
    const menu = <AstroTypeMenu {...placeOf(button.current)} />;
    const chosen = await locator.get(Navigator).show<AstroType>(menu, { kind: "bare", barrierColor: "transparent" });
    setOpen(false);
    if (chosen && chosen !== astroType) onSelected(chosen);
  };
  return (
    <button ref={button} type="button" className={styles.selector} aria-expanded={isOpen} onClick={open}>
      {label}
      <AppImage src="assets/icons/xialahui_icon.png" width={16} height={16} />
    </button>
  );
});

interface Place {
  left: number;
  top: number;
  width: number;
}

/** Below the selector, as wide as that is. */
function placeOf(button: HTMLElement): Place {
  const { left, bottom, width } = button.getBoundingClientRect();
  return { left, top: bottom, width };
}

const AstroTypeMenu = observer(function AstroTypeMenu(place: Place) {
  const page = usePage();
  return (
    <div className={styles.menu} style={place} role="dialog" aria-label={t("命盘类型")}>
      {(Object.keys(labels) as AstroType[]).map((type) => (
        <button key={type} type="button" onClick={() => page.close(type)}>
          {t(labels[type])}
        </button>
      ))}
    </div>
  );
});
