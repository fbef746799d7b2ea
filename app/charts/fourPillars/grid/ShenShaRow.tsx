import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";
import styles from "./ShenShaRow.module.css";
import { TipText } from "./TipText.tsx";

interface ShenShaRowProps {
  grid: PillarGrid;
  isStriped?: boolean;
  isExpanded: boolean;
  onToggle?: () => void;
}

/** 神煞: the first of each pillar, or all of them; nothing where no pillar has any. */
export const ShenShaRow = observer(function ShenShaRow({ grid, isStriped, isExpanded, onToggle }: ShenShaRowProps) {
  const { pillars, shenShas } = grid;
  const isInPicture = useContext(InPicture);
  if (!shenShas.some((names) => names.length)) return null;
  const label = (
    <Tappable className={styles.label} data-key="shenSha" aria-expanded={isExpanded} onTap={onToggle}>
      {t("神煞")}
      {!isInPicture && (
        <AppImage
          src={isExpanded ? "assets/icons/jtup_icon.png" : "assets/icons/jtdown_icon.png"}
          width={8}
          height={8}
        />
      )}
    </Tappable>
  );
  return (
    <Row label={label} isStriped={isStriped}>
      {pillars.map((pillar, place) => (
        <Cell key={pillar.zhuName} pillar={pillar}>
          <span className={styles.names}>
            {shenShas[place]?.slice(0, isExpanded ? undefined : 1).map((name) => (
              <TipText key={name} grid={grid} pillar={pillar} kind="shenSha" text={name} />
            ))}
          </span>
        </Cell>
      ))}
    </Row>
  );
});
