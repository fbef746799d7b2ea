import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { Step, WuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import { Fact } from "./Fact.tsx";
import styles from "./SummaryCard.module.css";
import { WuyunliuqiYearTitle } from "./WuyunliuqiYearTitle.tsx";

/** The year, what rules it, and the steps that run. */
export const SummaryCard = observer(function SummaryCard({ chart, date }: { chart: WuYunLiuQi; date: string }) {
  const [yun, qi] = [chart.yun[chart.yunNow] as Step, chart.qi[chart.qiNow] as Step];
  return (
    <section className={styles.card}>
      <div className={styles.title}>
        <WuyunliuqiYearTitle text={t("五运年号摘要", { gz: chart.year, sx: t(chart.animal), date })} />
      </div>
      <dl className={styles.facts}>
        <Fact name={t("大运")} value={chart.daYun} isPlain />
        <Fact name={t("脏腑")} value={chart.organs} isPlain />
        <Fact name={t("司天")} value={chart.siTian} />
        <Fact name={t("在泉")} value={chart.zaiQuan} />
        <Fact name={t("当前主运")} step={yun.name} value={yun.host} />
        <Fact name={t("当前主气")} step={qi.name} value={qi.host} />
        <Fact name={t("当前客运")} step={yun.name} value={yun.guest} />
        <Fact name={t("当前客气")} step={qi.name} value={qi.guest} />
      </dl>
    </section>
  );
});
