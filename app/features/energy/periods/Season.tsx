import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { Card } from "#app/widgets/Card.tsx";
import type { FiveElementSeasonModel } from "#contract/energy.ts";
import styles from "./Season.module.css";

/** 五行四时: what the element of the month is to that of the day stem, and how people live in its season. */
export const Season = observer(function Season({ season }: { season: FiveElementSeasonModel }) {
  return (
    <Card title={t("五行四时")}>
      <div className={styles.elements}>
        <Element name={season.monthElement} />
        <span>+</span>
        <Element name={season.dayMasterElement} />
      </div>
      <strong className={styles.keyword}>{season.keyword}</strong>
      <p className={styles.text}>{season.description}</p>
      <dl className={styles.text}>
        <Line label={t("饮食有节")} text={season.diet} />
        <Line label={t("起居有常")} text={season.dailyRoutine} />
        <Line label={t("运动有度")} text={season.exercise} />
        <Line label={t("情志调畅")} text={season.emotion} />
      </dl>
    </Card>
  );
});

const Element = observer(function Element({ name }: { name: string }) {
  return (
    <span className={styles.element} style={{ background: getWxColor(name) }}>
      {name}
    </span>
  );
});

const Line = ({ label, text }: { label: string; text: string }) =>
  text && (
    <div>
      <dt>{label}：</dt>
      <dd>{text}</dd>
    </div>
  );
