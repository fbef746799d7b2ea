import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import type { Step } from "#engines/wuYunLiuQi/index.ts";
import type { BirthAndNow } from "./BirthAndNow.ts";
import { Fact } from "./Fact.tsx";
import styles from "./WuyunliuqiInfoSection.module.css";
import { WuyunliuqiReading } from "./WuyunliuqiReading.tsx";

/** 五运六气 of a birth, and of the present beside it. */
export const WuyunliuqiInfoSection = observer(function WuyunliuqiInfoSection({ moments }: { moments: BirthAndNow }) {
  const { isNow, ofBirth, ofNow, shown } = moments;
  if (!ofBirth || !shown) return null;
  const [yun, qi] = [shown.yun[shown.yunNow] as Step, shown.qi[shown.qiNow] as Step];
  return (
    <section className={styles.card} aria-label={t("五运六气")}>
      <h3>{t("五运六气")}</h3>
      <AppRadio
        value={isNow ? "current" : "birth"}
        options={[
          { value: "birth", label: `${t("出生时")} | ${t(ofBirth.daYun)}` },
          { value: "current", label: `${t("当前时")}｜${t(ofNow.daYun)}` },
        ]}
        onChanged={({ value }) => moments.choose(value === "current")}
      />
      <dl className={styles.facts}>
        <Fact name={t("司天")} value={shown.siTian} />
        <Fact name={t("在泉")} value={shown.zaiQuan} />
        <Fact name={t("主运")} step={yun.name} value={yun.host} />
        <Fact name={t("主气")} step={qi.name} value={qi.host} />
        <Fact name={t("客运")} step={yun.name} value={yun.guest} />
        <Fact name={t("客气")} step={qi.name} value={qi.guest} />
      </dl>
      <hr />
      <WuyunliuqiReading chart={shown} reading={moments.reading} />
    </section>
  );
});
