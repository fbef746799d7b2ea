/*
 * Draws the main card of a stored moment: its times and pillars, the summary numbers, the controls
 * for method and hours, and the board. The controls change the ShownMoment and nothing else. Its
 * chart is derived from the method and the offset, so the card redraws from the new chart without
 * keeping any state of its own. A tap on the board goes back to the moment, which explains the
 * palace in a dialog.
 */
import { observer } from "mobx-react-lite";
import { showAsyncLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { MomentCard } from "#app/charts/moment/MomentCard.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { ControlButton } from "#app/widgets/choices/ControlButton.tsx";
import { StepperUnit } from "#app/widgets/choices/StepperUnit.tsx";
import { FitText } from "#app/widgets/FitText.tsx";
import { birthTexts, clockText, type Term, voidBranches } from "#engines/bazi/index.ts";
import { ALGORITHMS, PAN_STYLES, type TaiyiChart } from "#engines/taiyi/index.ts";
import { TaiyiBoard } from "./board/TaiyiBoard.tsx";
import type { ShownMoment } from "./ShownMoment.ts";
import { showMethodSheet } from "./showMethodSheet.tsx";
import styles from "./TaiyiChartCard.module.css";

/** The moment with its numbers, how it is charted, and the board. */
export const TaiyiChartCard = observer(function TaiyiChartCard({ moment }: { moment: ShownMoment }) {
  // Both must be read from the moment while the observer renders, since that is what makes a later
  // step or choice redraw the card. Two presses on plus bring the offset from 0 to 4 hours, and
  // minus may take it below zero.
  const { chart, method } = moment;
  // If the sheet yields no method, the moment keeps the one it has, and the page's address is not
  // touched.
  const changeMethod = async () => {
    const chosen = await showMethodSheet(method);
    if (chosen) moment.choose(chosen);
  };
  return (
    <MomentCard name="taiyiMainChartCard" moment={textsOf(chart)}>
      <Summary chart={chart} />
      <div className={styles.controls} data-key="taiyiBoardControls">
        <ControlButton name="taiyiMethodButton" hasChoices onTap={changeMethod}>
          {`${t(PAN_STYLES[method.panStyle])} - ${t(ALGORITHMS[method.algorithm])}`}
        </ControlButton>
        <StepperUnit
          label={t("2小时")}
          width={95}
          keyWidth={24}
          onMinus={() => moment.step(-2)}
          onPlus={() => moment.step(2)}
        />
      </div>
      <div className={styles.board} data-key="taiyiChartBoard">
        <TaiyiBoard
          chart={chart}
          onTap={(palace) => showAsyncLearnTipDialog(() => moment.explain(palace), `${t("宫位")} ${t(palace)}`)}
        />
      </div>
    </MomentCard>
  );
});

/**
 * Turns a chart into the texts of the card's head. The lists of stems, branches and void branches
 * follow the order of the pillars, so the same index means the same pillar in all three. The sun
 * time is shown just where the chart is counted by it, else a word says that it is not used.
 */
function textsOf(chart: TaiyiChart) {
  const { yangli, yinli } = birthTexts(chart);
  const { moment, isBySun, pillars, currentTerm, nextTerm } = chart;
  return {
    solarTime: yangli,
    lunarTime: yinli,
    sunTime: isBySun ? clockText(moment) : t("未使用"),
    solarTermRange: `${termText(currentTerm)} ～ ${termText(nextTerm)}`,
    tianGan: pillars.map((pillar) => pillar.getHeavenStem().getName()),
    diZhi: pillars.map((pillar) => pillar.getEarthBranch().getName()),
    xunKong: pillars.map(voidBranches),
  };
}

/** 立春2024-02-04 16:27 */
const termText = ({ name, time }: Term) => `${name}${clockText(time)}`;

/**
 * The first value is put together before it is translated: isYang with a ju of 32 gives 阳遁32局,
 * which tWords then takes as a whole.
 */
const Summary = observer(function Summary({ chart }: { chart: TaiyiChart }) {
  const { isYang, ju, accumulation, host, guest, fixed } = chart;
  return (
    <div className={styles.summary} data-key="taiyiSummary">
      <Fact label={t("局数：")} value={tWords(`${isYang ? "阳遁" : "阴遁"}${ju}局`)} />
      <Fact label={t("积数：")} value={accumulation} />
      <Fact label={t("主算：")} value={host} />
      <Fact label={t("客算：")} value={guest} />
      <Fact label={t("定算：")} value={fixed} />
    </div>
  );
});

const Fact = ({ label, value }: { label: string; value: string | number }) => (
  <FitText align="left">
    <b>{label}</b>
    {value}
  </FitText>
);
