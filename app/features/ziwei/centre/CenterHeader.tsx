/*
 * Draws the top line of the middle of the board from the shown chart: name and gender if the
 * settings want them, the choice of the chart's kind in 三合 only, and the buttons for hiding and
 * editing. What is displayed comes from shown, while changes go through tab, to its record or its
 * selectAstroType. Without a tab both buttons are gone and the kind is mere text.
 */
import { observer } from "mobx-react-lite";
import { editRecord } from "#app/charts/detail/editRecord.ts";
import { maskedName } from "#app/charts/detail/mask.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { ShownChart } from "../ShownChart.ts";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import { AstroTypeSelector } from "./AstroTypeSelector.tsx";
import styles from "./CenterHeader.module.css";

interface CenterHeaderProps {
  shown: ShownChart;
  /**
   * Undefined where the chart is only to be looked at.
   */
  tab: ZiweiTabState | undefined;
}

/** Who it is, by which palace the chart begins, and the way to the record. */
export const CenterHeader = observer(function CenterHeader(props: CenterHeaderProps) {
  const { shown, tab } = props;
  const { chart, display, school, astroType, isAnonymous } = shown;
  // An empty name also takes the fallback, and when the chart is anonymous the fallback is masked
  // like any other name.
  const name = chart.name || t("本人");
  return (
    <header className={styles.header}>
      <h3 className={styles.person}>
        {display.showCenterNameGender && (
          <>
            <span>{isAnonymous ? maskedName(name) : name}</span>
            {tWords(chart.yinYangGenderText)}
          </>
        )}
      </h3>
      {school === "三合" && (
        <AstroTypeSelector astroType={astroType} onSelected={tab && ((type) => tab.selectAstroType(type))} />
      )}
      {tab && (
        <>
          <button
            type="button"
            className={styles.button}
            aria-label={isAnonymous ? t("显示姓名和时间") : t("隐藏姓名和时间")}
            onClick={() => {
              // Flips what is displayed now, but writes it to the record. The icon and its label
              // follow once shown gives the new value.
              tab.record.isAnonymous = !isAnonymous;
            }}
          >
            <AppImage src={`assets/icons/${isAnonymous ? "biyan" : "yanjing"}_icon.png`} width={14} height={14} />
          </button>
          {!tab.record.isReadOnly && (
            <button
              type="button"
              className={styles.button}
              aria-label={t("编辑档案")}
              onClick={() => editRecord(tab.record)}
            >
              <AppImage src="assets/icons/bianji_icon.png" width={14} height={14} />
            </button>
          )}
        </>
      )}
    </header>
  );
});
