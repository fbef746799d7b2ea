/*
 * Shows facts of the chart beside the walk's present state, and offers two ways to move: a tap on
 * a listed year selects it through the tab, and the button asks the tab to return to the present.
 * The list of years depends on a grid setting and vanishes when empty.
 */
import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { yearLabel } from "#app/charts/fourPillars/luck/Period.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import type { LuckWalk } from "./LuckWalk.ts";
import styles from "./SuiYunBingLin.module.css";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface SuiYunBingLinProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
}

/** The years with the pillar of their luck (岁运并临), when luck begins and changes, and the way back to today. */
export const SuiYunBingLin = observer(function SuiYunBingLin({ tab, walk }: SuiYunBingLinProps) {
  const { suiYunBingLin, qiYun, jiaoYun, siLing } = walk.life.chart;
  // Where this context is set, the button for today is left out, while the years and facts remain.
  const isInPicture = useContext(InPicture);
  // A tapped year looks pressed at once because walk.year prefers the wanted year, whereas the age
  // is read from the step and changes only when that year's data is there. Years serve as keys, so
  // the list must not repeat one. The line for jiaoYun appears only when it has a value; the one
  // for qiYun is drawn regardless.
  return (
    <section className={styles.card} data-key="suiYunBingLin">
      {tab.grid.isShown("showSuiyunBingling") && suiYunBingLin.length > 0 && (
        <div className={styles.years}>
          <h3>{t("岁运并临")}</h3>
          {suiYunBingLin.map((year) => (
            <Tappable
              key={year}
              className={styles.year}
              isPressed={year === walk.year}
              onTap={() => void tab.select("year", year)}
            >
              {yearLabel(year)}
            </Tappable>
          ))}
        </div>
      )}
      <div className={styles.facts}>
        <p>{t("起运：@value", { value: tWords(qiYun) })}</p>
        {jiaoYun && <p>{t("交运：@value", { value: tWords(jiaoYun) })}</p>}
      </div>
      <div className={styles.facts}>
        <p>{tWords(walk.step.beside.luck.liuNian.age)}</p>
        <p>
          {t("司令：")}
          <span style={{ color: getGanZhiColor(siLing) }}>{t(siLing)}</span>
        </p>
      </div>
      {!isInPicture && (
        <button
          type="button"
          className={styles.today}
          data-key="today"
          aria-label={t("回到今天")}
          onClick={() => void tab.returnToPresent()}
        >
          <AppImage src="assets/images/jintian_icon.png" width={32} height={32} />
        </button>
      )}
    </section>
  );
});
