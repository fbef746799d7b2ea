import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";
import styles from "./TenGods.module.css";
import { TipText } from "./TipText.tsx";

/** 副星: what the hidden stems above are to the stem from which the chart is read. */
export const TenGods = observer(function TenGods({ grid }: { grid: PillarGrid }) {
  return (
    <Row label={<span className={styles.label}>{t("副星")}</span>}>
      {grid.pillars.map((pillar, place) => (
        <Cell key={pillar.zhuName} pillar={pillar}>
          <span className={styles.tenGods}>
            {grid.readings[place]?.fuXing.map((tenGod) => (
              <TipText key={tenGod} grid={grid} pillar={pillar} kind="cangGan" text={tenGod} />
            ))}
          </span>
        </Cell>
      ))}
    </Row>
  );
});
