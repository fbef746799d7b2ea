import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { FilterOptionButton } from "./FilterOptionButton.tsx";
import styles from "./ToggleGrid.module.css";

interface ToggleGridProps<Name extends string> {
  names: readonly Name[];
  chosen: readonly string[];
  onToggle: (name: Name) => void;
}

/** Many short names of which any can be taken. */
export const ToggleGrid = observer(function ToggleGrid<Name extends string>(props: ToggleGridProps<Name>) {
  const { names, chosen, onToggle } = props;
  return (
    <div className={styles.grid}>
      {names.map((name) => (
        <FilterOptionButton
          key={name}
          label={t(name)}
          fontSize={16}
          selected={chosen.includes(name)}
          onTap={() => onToggle(name)}
        />
      ))}
    </div>
  );
}) as <Name extends string>(props: ToggleGridProps<Name>) => ReactNode;

/** Takes all or nothing. It stays in sight below the grid. */
export const AllOrNothing = observer(function AllOrNothing({ onAll, onNothing }: AllOrNothingProps) {
  return (
    <div className={styles.all}>
      <button type="button" onClick={onAll}>
        {t("全选")}
      </button>
      <button type="button" onClick={onNothing}>
        {t("清空")}
      </button>
    </div>
  );
});
interface AllOrNothingProps {
  onAll: () => void;
  onNothing: () => void;
}
