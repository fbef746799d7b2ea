import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import type { GanZhiOverviewModel, MonthlyOverviewModel } from "#contract/energy.ts";
import styles from "./MonthOverview.module.css";

/** The pillar of the month: what it brings, and what it suits. */
export const MonthOverview = observer(function MonthOverview({ overview }: { overview: MonthlyOverviewModel }) {
  return (
    <section className={styles.card}>
      <h3>
        {overview.ganZhi}
        <strong>{overview.title}</strong>
      </h3>
      <p>{overview.content}</p>
      <div className={styles.signs}>
        <Sign sign={overview.heavenStem} kind={t("干")} />
        <Sign sign={overview.earthBranch} kind={t("支")} />
      </div>
      <Words title={t("可借之势")} words={overview.goodMomentumList} />
      <Words title={t("需要留意")} words={overview.attentionList} />
    </section>
  );
});

/** A stem or a branch with its element, such as 甲木. */
const Sign = observer(function Sign({ sign, kind }: { sign: GanZhiOverviewModel; kind: string }) {
  return (
    <section className={styles.sign}>
      <h4>
        <strong style={{ color: getWxColor(sign.name.slice(-1)) }}>{sign.name}</strong>
        <span>
          <FitText align="left">{sign.theme}</FitText>
        </span>
        <small>{kind}</small>
      </h4>
      <p>{sign.description}</p>
    </section>
  );
});

const Words = ({ title, words }: { title: string; words: readonly string[] }) =>
  words.length > 0 && (
    <div className={styles.words}>
      <h4>{title}</h4>
      <ul>
        {words.map((word) => (
          <li key={word}>{word}</li>
        ))}
      </ul>
    </div>
  );
