import { observer } from "mobx-react-lite";
import { useState } from "react";
import { showLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { Card } from "#app/widgets/Card.tsx";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { Help } from "#app/widgets/Help.tsx";
import type { BenmingguaExplanationModel } from "#contract/archiveInfo.ts";
import { linesOfTrigram } from "#engines/bazi/index.ts";
import styles from "./BenmingguaInfoSection.module.css";

const help = text(
  "本命卦方位是根据出生年份和性别推算，主要用于判断居住、办公、床头、书桌等空间位置可以优先参考哪些方向；八字喜用方位则是根据八字五行结构推导，用于判断个人在发展、选择、布局等方面更适合借助哪类五行对应的方向。简单来说，本命卦偏向“空间位置怎么安排”，八字喜用方位偏向“个人发展方向怎么参考”。两者可以结合使用，但不能直接等同。",
);

interface BenmingguaInfoSectionProps {
  explanation: BenmingguaExplanationModel;
}

/** 本命卦: the trigram of a birth, and the directions that suit it. */
export const BenmingguaInfoSection = observer(function BenmingguaInfoSection(props: BenmingguaInfoSectionProps) {
  const { gua, summary, suggestion, directions } = props.explanation;
  const [selected, select] = useState(0);
  return (
    <Card
      title={t("本命卦")}
      tools={<Help label={t("本命卦")} onTap={() => showLearnTipDialog(t("本命卦"), `<p>${t(help)}</p>`)} />}
    >
      <div className={styles.trigram}>
        {linesOfTrigram(gua).map((isYang, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: three lines
          <span key={place}>
            <LiuyaoLineStroke yang={isYang} color="var(--primary)" gap={12} />
          </span>
        ))}
      </div>
      <p className={styles.name}>{t(gua)}</p>
      <p className={styles.text}>{summary}</p>
      <p className={styles.text}>{suggestion}</p>
      {directions.length > 0 && (
        <div className={styles.directions}>
          <PillTabs titles={directions.map(({ name }) => t(name))} index={selected} onChanged={select} isEqual />
          <div className={styles.places}>
            {directions.map(({ name, term, direction, theme, text, description }, place) => (
              <div key={name} className={styles.text} data-shown={place === selected} inert={place !== selected}>
                <h4>
                  {t(name)} | {t(term)}
                </h4>
                <p>
                  {tWords(direction)}，{t("主")}
                  {theme}，{text}
                </p>
                <p>{description}</p>
              </div>
            ))}
          </div>
        </div>
      )}
    </Card>
  );
});
