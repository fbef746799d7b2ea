/*
 * Turns the relations of the selected year and those of the birth into two groups of tag rows. The
 * year's lists come from the walk's later step and the birth's from the chart; tapping a tag makes
 * the tab's grid blink.
 */
import { observer } from "mobx-react-lite";
import { TagRow } from "#app/charts/fourPillars/TagRow.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import type { YunShiItem } from "#contract/analysis.ts";
import styles from "./BenMing.module.css";
import type { LuckWalk } from "./LuckWalk.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface BenMingProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
}

/** What stems, branches and pillars have to do with each other: in the selected year, and in the birth itself. */
export const BenMing = observer(function BenMing({ tab, walk }: BenMingProps) {
  const { ganBenMing, zhiBenMing, zhuBenMing } = walk.life.chart;
  // The later step is replaced a frame after the step itself, so these rows don't hold up the
  // answer to a tap.
  const { ganYunShiList, zhiYunShiList, zhuYunShiList } = walk.laterStep.beside.luck.liuNian;
  const groups: [string, readonly YunShiItem[] | undefined][][] = [
    [
      [text("岁运天干"), ganYunShiList],
      [text("岁运地支"), zhiYunShiList],
      [text("岁运整柱"), zhuYunShiList],
    ],
    [
      [text("原局天干"), ganBenMing],
      [text("原局地支"), zhiBenMing],
      [text("原局整柱"), zhuBenMing],
    ],
  ];
  // Empty or absent lists drop out first, then groups left without rows: if only ganBenMing has
  // items, one group with one row remains.
  const shown = groups
    .map((rows) => rows.flatMap(([label, items]) => (items?.length ? [{ label, items }] : [])))
    .filter((rows) => rows.length > 0);
  if (!shown.length) return null;
  return (
    <section className={styles.card} data-key="benMing">
      {shown.map((rows) => (
        <div key={rows[0]?.label} className={styles.group}>
          {rows.map(({ label, items }) => (
            <TagRow
              key={label}
              label={t(label)}
              tags={items.map(({ name, indexList }) => ({
                name,
                // Without an indexList the blink gets the tag's name instead of places.
                onTap: () => tab.grid.blink.start(indexList ? { indexList } : { text: name }),
              }))}
            />
          ))}
        </div>
      ))}
    </section>
  );
});
