import { observer } from "mobx-react-lite";
import { LifeCard, LifeSection, Words } from "#app/charts/fourPillars/LifeCard.tsx";
import { t } from "#app/core/i18n/t.ts";
import { getShengXiaoImgSongTi } from "#app/core/theme/zodiacImages.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { QingGanData } from "#contract/baseChart.ts";
import styles from "./QingGanWidget.module.css";
import { StatBox } from "./StatBox.tsx";

/** 情感能量: who stands for the partner in a chart, and what that place says. */
export const QingGanWidget = observer(function QingGanWidget({ data }: { data: QingGanData }) {
  return (
    <LifeCard topic="relationship" title={t("情感能量")}>
      <StatBox
        stats={[
          [t("日主"), t(data.riZhu)],
          [t("强弱"), t(data.qiangRuo)],
          [t("配偶星"), t(data.peiOuXing)],
          [t("配偶宫"), t(data.peiOuGong)],
        ]}
      />
      <Words title={t("配偶特点")} words={data.peiOuTeDian} columns={4} />
      <p className={styles.explanation}>{data.explain}</p>
      {data.shuXiangJianYi.length > 0 && (
        <LifeSection>
          <h4>{t("配对属相建议")}</h4>
          <div className={styles.animals}>
            {data.shuXiangJianYi.map((animal) => (
              <AppImage key={animal} src={getShengXiaoImgSongTi(t(animal))} width={44} height={44} alt={t(animal)} />
            ))}
          </div>
          <p>{data.shuXiangExplain}</p>
        </LifeSection>
      )}
    </LifeCard>
  );
});
