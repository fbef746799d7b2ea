import { observer } from "mobx-react-lite";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Card } from "#app/widgets/Card.tsx";
import type { SolarTermNodeModel, SolarTermWellnessModel } from "#contract/energy.ts";
import styles from "./SolarTerms.module.css";
import { termPicture } from "./termPicture.ts";

/** 节气养生: the solar term of the day with its neighbours, and what people do at that time. */
export const SolarTerms = observer(function SolarTerms({ wellness }: { wellness: SolarTermWellnessModel }) {
  const { summary, overview, dailyRoutine, diet, exercise, emotion } = wellness;
  return (
    <Card title={t("节气养生")}>
      <ul className={styles.terms}>
        <Term term={wellness.previous} />
        <Term term={wellness.selected} isSelected />
        <Term term={wellness.next} />
      </ul>
      <div className={styles.advice}>
        {summary && (
          <p>
            <b>{summary}</b>
          </p>
        )}
        {overview && <p>{overview}</p>}
        <Advice label={t("起居")} text={dailyRoutine} />
        <Advice label={t("饮食")} text={diet} />
        <Advice label={t("运动")} text={exercise} />
        <Advice label={t("情志")} text={emotion} />
        <Advice label={t("调养")} text={wellness.wellness} />
      </div>
    </Card>
  );
});

const Term = ({ term, isSelected = false }: { term: SolarTermNodeModel; isSelected?: boolean }) => {
  const { name, week, dateTime, desc } = term;
  const picture = isSelected
    ? "assets/images/jieqi/jieqi_suoxuan.png"
    : termPicture(AppTranslations.toSimplifiedKey(name));
  return (
    <li data-selected={isSelected}>
      <span className={styles.picture}>
        <AppImage src={picture} width={isSelected ? 24 : 48} height={isSelected ? 24 : 48} />
      </span>
      <span className={styles.name}>
        <b>{`${name} ${week}`}</b>
        {dateTime}
      </span>
      {desc}
    </li>
  );
};

const Advice = ({ label, text }: { label: string; text: string }) =>
  text && (
    <p>
      <b>{label}：</b>
      {text}
    </p>
  );
