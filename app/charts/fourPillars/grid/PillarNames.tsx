import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { PillarGrid } from "./PillarGrid.ts";
import styles from "./PillarNames.module.css";
import { Cell, Row } from "./Row.tsx";

/** 日期: which pillar stands in which column. */
export const PillarNames = observer(function PillarNames({ grid }: { grid: PillarGrid }) {
  return (
    <Row label={t("日期")} divider={grid.divider}>
      {grid.pillars.map((pillar) => (
        <Cell key={pillar.zhuName} pillar={pillar}>
          <span className={styles.name}>{t(pillar.zhuName)}</span>
        </Cell>
      ))}
    </Row>
  );
});
