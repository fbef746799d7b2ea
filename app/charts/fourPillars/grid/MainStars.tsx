import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";
import { explanationOf } from "./showLearnTip.ts";

/** 主星: what each stem is to the one from which the chart is read. */
export const MainStars = observer(function MainStars({ grid }: { grid: PillarGrid }) {
  return (
    <Row label={t("主星")} isStriped divider={grid.divider}>
      {grid.pillars.map((pillar, place) => {
        const star = grid.readings[place]?.zhuXing ?? "";
        return (
          <Cell key={pillar.zhuName} pillar={pillar} onTap={explanationOf(grid, pillar, "zhuXing", star)}>
            <span>{t(star)}</span>
          </Cell>
        );
      })}
    </Row>
  );
});
