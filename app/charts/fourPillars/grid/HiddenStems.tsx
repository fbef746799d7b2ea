import { observer } from "mobx-react-lite";
import { type ReactNode, useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import { BaZiUtil } from "#engines/bazi/index.ts";
import type { Column } from "./Column.ts";
import styles from "./HiddenStems.module.css";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";
import { TipText } from "./TipText.tsx";

interface HiddenStemsProps {
  grid: PillarGrid;
  /** Whether they stay with the pillars at the top. Without `onPin` nothing offers it. */
  isPinned?: boolean;
  onPin?: () => void;
  /** While another stem is looked for to read the chart from, they show their ten gods in place of their elements. */
  keepTenGods?: boolean;
}

/** 藏干: the stems within the branches, pinned to the pillars or scrolling with the rest. */
export const HiddenStems = observer(function HiddenStems(props: HiddenStemsProps) {
  const { grid, isPinned = false, onPin, keepTenGods = false } = props;
  const pin = isPinned ? "assets/icons/gudinghong_icon.png" : "assets/icons/gudingbai_icon.png";
  const isInPicture = useContext(InPicture);
  const label =
    onPin && !isInPicture ? (
      <Tappable className={styles.pin} data-key="pin" isPressed={isPinned} aria-label={t("固定藏干")} onTap={onPin}>
        {t("藏干")}
        <AppImage src={pin} width={16} height={16} />
      </Tappable>
    ) : (
      t("藏干")
    );
  return (
    <Row label={label} look="hiddenStems" isStriped divider={grid.divider}>
      {grid.pillars.map((pillar, column) => (
        <Cell key={pillar.zhuName} pillar={pillar}>
          {pillar.cangGan.map((stem, place) =>
            grid.isReadAnew ? (
              <StemToReadFrom key={stem} grid={grid} stem={stem}>
                {keepTenGods ? (
                  <>
                    {stem}
                    <span className={styles.tenGod}>{t(grid.readings[column]?.fuXing[place] ?? "")}</span>
                  </>
                ) : (
                  BaZiUtil.getTianGanWithWuXing(stem)
                )}
              </StemToReadFrom>
            ) : (
              <StemWithTenGod
                key={stem}
                grid={grid}
                pillar={pillar}
                stem={stem}
                tenGod={pillar.cangGanShiShen[place] ?? ""}
              />
            ),
          )}
        </Cell>
      ))}
    </Row>
  );
});

interface StemProps {
  grid: PillarGrid;
  stem: string;
}

const StemWithTenGod = observer(function StemWithTenGod(props: StemProps & { pillar: Column; tenGod: string }) {
  const { grid, pillar, stem, tenGod } = props;
  return (
    <div className={styles.stem}>
      <span style={{ color: colorOf(grid, stem) }}>{stem}</span>
      <TipText grid={grid} pillar={pillar} kind="cangGan" text={tenGod} />
    </div>
  );
});

const StemToReadFrom = observer(function StemToReadFrom({ grid, stem, children }: StemProps & { children: ReactNode }) {
  const isSelected = grid.taijiPoint?.stem === stem;
  return (
    <Tappable
      className={styles.stem}
      isPressed={isSelected}
      style={isSelected ? { background: getGanZhiColor(stem) } : { color: colorOf(grid, stem) }}
      onTap={() => grid.readFromHiddenStem(stem)}
    >
      {children}
    </Tappable>
  );
});

const colorOf = (grid: PillarGrid, stem: string) => (grid.isShown("cangganColor") ? getGanZhiColor(stem) : undefined);
