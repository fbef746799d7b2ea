import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import styles from "./MomentCard.module.css";

const pillars = [text("年"), text("月"), text("日"), text("时")];

/** A moment in words. What goes by pillar has four entries, year to hour. */
interface MomentTexts {
  solarTime: string;
  lunarTime: string;
  /** By the sun over the place, where that is told. */
  sunTime?: string;
  /** The solar terms before and after. */
  solarTermRange: string;
  tianGan: readonly string[];
  diZhi: readonly string[];
  /** The two branches that the decade of the pillar leaves out. */
  xunKong: readonly string[];
}

interface MomentCardProps {
  name: string;
  moment: MomentTexts;
  isColored?: boolean;
  /** The chart of that moment, where it stands on the same card. */
  children?: ReactNode;
}

/** When a question was put: both calendars, the solar terms around it, the four pillars and what they leave out. */
export const MomentCard = observer(function MomentCard({ name, moment, isColored = true, children }: MomentCardProps) {
  const { solarTime, lunarTime, sunTime, solarTermRange, tianGan, diZhi, xunKong } = moment;
  const colorOf = (sign: string) => (isColored ? getGanZhiColor(sign) : undefined);
  return (
    <section className={styles.card} data-key={name}>
      <div className={styles.times}>
        <Line label={t("公历：")} value={solarTime} />
        <Line label={t("农历：")} value={tWords(lunarTime)} />
        {sunTime !== undefined && <Line label={t("真太阳时：")} value={sunTime} />}
        <Line label={t("节气：")} value={tWords(solarTermRange)} />
      </div>
      <table className={styles.pillars}>
        <thead>
          <tr>
            <td />
            {pillars.map((pillar) => (
              <th key={pillar} scope="col">
                <span>{t(pillar)}</span>
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          <tr className={styles.sign}>
            <th scope="row">{t("天干")}</th>
            {pillars.map((pillar, place) => (
              <td key={pillar} style={{ color: colorOf(tianGan[place] ?? "") }}>
                {tianGan[place]}
              </td>
            ))}
          </tr>
          <tr className={styles.sign}>
            <th scope="row">{t("地支")}</th>
            {pillars.map((pillar, place) => (
              <td key={pillar} style={{ color: colorOf(diZhi[place] ?? "") }}>
                {diZhi[place]}
              </td>
            ))}
          </tr>
          <tr>
            <th scope="row">{t("空亡")}</th>
            {pillars.map((pillar, place) => (
              <td key={pillar}>{xunKong[place]}</td>
            ))}
          </tr>
        </tbody>
      </table>
      {children}
    </section>
  );
});

const Line = ({ label, value }: { label: string; value: string }) => (
  <FitText align="left">
    <b>{label}</b>
    {value}
  </FitText>
);
