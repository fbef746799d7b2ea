import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import type { LiuyaoDetailModel } from "#contract/liuyao.ts";
import styles from "./MomentCard.module.css";

const pillars = [text("年"), text("月"), text("日"), text("时")];

interface MomentCardProps {
  detail: LiuyaoDetailModel;
  isColored: boolean;
}

/** When the cast was made: both calendars, the solar terms around it, the four pillars and what they leave out. */
export const MomentCard = observer(function MomentCard({ detail, isColored }: MomentCardProps) {
  const { solarTime, lunarTime, solarTermRange, tianGan, diZhi, xunKong } = detail;
  const colorOf = (sign: string) => (isColored ? getGanZhiColor(sign) : undefined);
  return (
    <section className={styles.card} data-key="liuyaoDetailFirstCard">
      <div className={styles.times}>
        <Line label={t("公历：")} value={solarTime} />
        <Line label={t("农历：")} value={tWords(lunarTime)} />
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
    </section>
  );
});

const Line = ({ label, value }: { label: string; value: string }) => (
  <FitText align="left">
    <b>{label}</b>
    {value}
  </FitText>
);
