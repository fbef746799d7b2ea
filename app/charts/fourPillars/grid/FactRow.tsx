import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor, getNaYinWx, getWxColor } from "#app/core/theme/elementColors.ts";
import type { Column } from "./Column.ts";
import type { Fact } from "./detailRows.ts";
import styles from "./FactRow.module.css";
import type { PillarGrid } from "./PillarGrid.ts";
import { Cell, Row } from "./Row.tsx";
import { explanationOf } from "./showLearnTip.ts";

interface FactRowProps<Shown extends Column> {
  grid: PillarGrid<Shown>;
  fact: Fact<Shown>;
  isStriped?: boolean;
}

/** One kind of fact under every pillar. */
export const FactRow = observer(function FactRow<Shown extends Column>(props: FactRowProps<Shown>) {
  const { grid, fact, isStriped } = props;
  const { label, look, lines } = fact;
  return (
    <Row label={t(label)} isStriped={isStriped}>
      {grid.pillars.map((pillar, place) => {
        const reading = grid.readings[place];
        const texts = reading ? lines(pillar, reading) : [];
        const explain =
          look === "naYin" || look === "yiZhuLunMing" ? explanationOf(grid, pillar, look, texts.join("")) : undefined;
        return (
          <Cell key={pillar.zhuName} pillar={pillar} onTap={explain}>
            {texts.map((line, row) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two relatives may have the same name
              <Line key={row} look={look} line={line} />
            ))}
          </Cell>
        );
      })}
    </Row>
  );
}) as <Shown extends Column>(props: FactRowProps<Shown>) => ReactNode;

const Line = observer(function Line({ look, line }: { look: Fact["look"]; line: string }) {
  if (look === "naYin") return <span style={{ color: getWxColor(getNaYinWx(line)) }}>{t(line)}</span>;
  if (look !== "yiZhuLunMing") return <span className={look && styles[look]}>{t(line)}</span>;
  return (
    <span>
      {Array.from(tWords(line), (character, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: characters may repeat
        <span key={place} style={{ color: getGanZhiColor(character) }}>
          {character}
        </span>
      ))}
    </span>
  );
});
