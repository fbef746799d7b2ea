import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { MASK } from "#app/charts/detail/mask.ts";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { knownPart } from "#contract/birthOf.ts";
import { clockText, type Term } from "#engines/bazi/index.ts";
import type { QiMenResult } from "#engines/qimen/index.ts";
import styles from "./QimenHeader.module.css";

interface QimenHeaderProps {
  chart: QiMenResult;
  record: ShownRecord;
  selectedPillar: number;
  onSelect: (pillar: number) => void;
}

/** When the chart is, its four pillars with their voids, and what is on duty. */
export const QimenHeader = observer(function QimenHeader(props: QimenHeaderProps) {
  const { chart, record } = props;
  const shown = (time: string) => (record.isAnonymous ? MASK : time);
  return (
    <>
      <div className={styles.times}>
        <div className={styles.calendars}>
          <Line label={t("公历：")}>{shown(tWords(knownPart(record, clockText(chart.clock))))}</Line>
          <Line label={t("农历：")}>{shown(tWords(knownPart(record, chart.lunarDate)))}</Line>
        </div>
        <Line label={t("真太阳时：")}>{chart.isBySun ? shown(clockText(chart.moment)) : t("未使用")}</Line>
        <Line label={t("节气：")}>{shown(`${termText(chart.currentTerm)} ～ ${termText(chart.nextTerm)}`)}</Line>
      </div>
      <Pillars {...props} />
      <div className={styles.summary}>
        <Line label={t("局数：")}>{tWords(chart.juShu)}</Line>
        <Line label={t("值符：")} align="center">
          {t(chart.zhiFu)}
        </Line>
        <Line label={t("值使：")} align="right">
          {t(chart.zhiShi)}
        </Line>
      </div>
    </>
  );
});

interface LineProps {
  label: string;
  align?: "left" | "center" | "right";
  children: ReactNode;
}

const Line = ({ label, align = "left", children }: LineProps) => (
  <p className={styles.line}>
    <FitText align={align}>
      <b>{label}</b>
      {children}
    </FitText>
  </p>
);

/** 立春2024-02-04 16:27 */
const termText = ({ name, time }: Term) => `${t(name)}${clockText(time)}`;

const HOUR = 3;

const Pillars = observer(function Pillars({ chart, record, selectedPillar, onSelect }: QimenHeaderProps) {
  const names = [t("年"), t("月"), t("日"), t("时")];
  return (
    <div className={styles.pillars}>
      <div className={styles.labels}>
        <span className={styles.stem}>{t("天干")}</span>
        <span className={styles.branch}>{t("地支")}</span>
        <span className={styles.ofVoid}>{t("旬空")}</span>
        <span className={styles.ofHead}>{t("旬首")}</span>
      </div>
      {chart.pillars.map((pillar, place) => {
        const isUnknown = place === HOUR && record.hourUnknown === 1;
        const [stem, branch] = [pillar.getHeavenStem().getName(), pillar.getEarthBranch().getName()];
        return (
          <div key={names[place]} className={styles.pillar} data-unknown={isUnknown}>
            <b className={styles.stem} style={{ color: getGanZhiColor(stem) }}>
              {stem}
            </b>
            <b className={styles.branch} style={{ color: getGanZhiColor(branch) }}>
              {branch}
            </b>
            <span className={styles.name}>{names[place]}</span>
            <Tappable
              className={styles.void}
              isPressed={place === selectedPillar}
              aria-label={`${names[place]} ${t("旬空")} ${chart.xunKong[place]}`}
              onTap={isUnknown ? undefined : () => onSelect(place)}
            >
              {chart.xunKong[place]}
              {!isUnknown && (
                <span className={styles.mark}>{place === selectedPillar && <Icon name="check" size={8} />}</span>
              )}
            </Tappable>
            <span className={styles.head}>{chart.xunShou[place]}</span>
          </div>
        );
      })}
    </div>
  );
});
