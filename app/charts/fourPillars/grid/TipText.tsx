import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { Column } from "./Column.ts";
import type { PillarGrid } from "./PillarGrid.ts";
import { explanationOf, type TipKind } from "./showLearnTip.ts";
import styles from "./TipText.module.css";

interface TipTextProps {
  grid: PillarGrid;
  pillar: Column;
  kind: TipKind;
  text: string;
}

/** A term of the chart; for those who are learning it explains itself on a tap. */
export const TipText = observer(function TipText({ grid, pillar, kind, text }: TipTextProps) {
  return (
    <Tappable className={styles.tip} onTap={explanationOf(grid, pillar, kind, text)}>
      {t(text)}
    </Tappable>
  );
});
