import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { liuyaoYongShen } from "#engines/liuyao/index.ts";
import styles from "./GrowthRow.module.css";
import type { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";

/** 长生 to 养, shortened. */
const stages = [
  text("长"),
  text("沐"),
  text("冠"),
  text("临"),
  text("帝"),
  text("衰"),
  text("病"),
  text("死"),
  text("墓"),
  text("绝"),
  text("胎"),
  text("养"),
];

/** On which branches the element of the use spirit grows, is strong, and ends. All its lines share one element. */
export const GrowthRow = observer(function GrowthRow({ page }: { page: LiuyaoDetailPageState }) {
  const [row] = liuyaoYongShen(page.detail?.originalHexagram ?? "", page.useRelative);
  if (!row) return null;
  const colorOf = (sign: string) => (page.settings.ganzhiColor ? getGanZhiColor(sign) : undefined);
  return (
    <div className={styles.growth} data-key={`liuyaoYongShenGrowth-${row.element}`}>
      <span style={{ color: colorOf(row.element) }}>{t(row.element)}</span>
      <ol>
        {stages.map((stage, place) => {
          const branch = row.growthBranches.charAt(place);
          return (
            <li key={stage}>
              <span className={styles.stage}>{t(stage)}-</span>
              <span style={{ color: colorOf(branch) }}>{branch}</span>
            </li>
          );
        })}
      </ol>
    </div>
  );
});
