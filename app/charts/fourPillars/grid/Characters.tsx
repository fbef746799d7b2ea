import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import styles from "./Characters.module.css";
import type { Column } from "./Column.ts";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";

interface GridProps {
  grid: PillarGrid;
}

/** The height of a row of stems or branches. */
export const CHARACTERS_HEIGHT = 36.08;

/** 天干. A tapped one becomes the point from which the chart is read, while that is looked for. */
export const Stems = observer(function Stems({ grid }: GridProps) {
  const point = grid.taijiPoint;
  return (
    <Row label={t("天干")} look="characters" divider={grid.divider}>
      {grid.pillars.map((pillar) => (
        <Character
          key={pillar.zhuName}
          grid={grid}
          pillar={pillar}
          character={pillar.tianGan}
          isYin={pillar.ganTilt === 0}
          isSelected={point && pillar.tianGan === point.stem}
          onTap={grid.isReadAnew && !pillar.hourUnknown ? () => grid.readFromStem(pillar) : undefined}
        />
      ))}
    </Row>
  );
});

/** 地支 */
export const Branches = observer(function Branches({ grid }: GridProps) {
  return (
    <Row label={t("地支")} look="characters" divider={grid.divider}>
      {grid.pillars.map((pillar) => (
        <Character
          key={pillar.zhuName}
          grid={grid}
          pillar={pillar}
          character={pillar.diZhi}
          isYin={pillar.zhiTilt === 0}
        />
      ))}
    </Row>
  );
});

interface CharacterProps extends GridProps {
  pillar: Column;
  character: string;
  isYin: boolean;
  /** The chart is read from this stem. */
  isSelected?: boolean | undefined;
  onTap?: (() => void) | undefined;
}

const Character = observer(function Character(props: CharacterProps) {
  const { grid, pillar, character, isYin, isSelected, onTap } = props;
  const color = getGanZhiColor(character);
  return (
    <Cell pillar={pillar}>
      <Tappable
        className={styles.character}
        isPressed={isSelected}
        data-blinking={grid.isBlinking(pillar, character)}
        data-slanted={isYin && grid.isShown("ganzhiYinyang")}
        style={isSelected ? { background: color } : grid.isShown("sizhuColor") ? { color } : {}}
        onTap={onTap}
      >
        {character}
      </Tappable>
    </Cell>
  );
});
