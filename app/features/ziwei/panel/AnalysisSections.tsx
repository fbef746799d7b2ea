import { observer } from "mobx-react-lite";
import { Fragment } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import type { ZiweiAnalysis } from "#contract/ziweiAnalysis.ts";
import type { Mutagen } from "#engines/zuvra/index.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import styles from "./AnalysisSections.module.css";
import { InquiryView } from "./InquiryView.tsx";
import type { ReadingState } from "./ReadingState.ts";
import { TextCard } from "./TextCard.tsx";

const sections = [
  ["keyCustomization", text("个人核心特质")],
  ["specialPattern", text("命盘特殊格局")],
  ["starDeepTrait", text("星曜深层特质")],
  ["mingPanInference", text("命盘解读")],
  ["natalSiHua", text("本命四化会照")],
] as const satisfies readonly (readonly [keyof ZiweiAnalysis, string])[];

/** What follows from the chart by rules. */
export const AnalysisSections = observer(function AnalysisSections({ reading }: { reading: ReadingState }) {
  return <InquiryView inquiry={reading.analysis}>{([told]) => told && <Texts analysis={told.answer} />}</InquiryView>;
});

const Texts = observer(function Texts({ analysis }: { analysis: ZiweiAnalysis }) {
  const shown = sections.filter(([key]) => analysis[key].trim());
  if (!shown.length) return null;
  return (
    <>
      {shown.map(([key, title]) => (
        <TextCard key={key} title={t(title)}>
          <p className={styles.text}>
            {key === "natalSiHua" ? <ColouredLines text={analysis[key].trim()} /> : analysis[key].trim()}
          </p>
        </TextCard>
      ))}
      <p className={styles.disclaimer}>
        {t(
          "本页面展示的内容仅供休闲娱乐使用，不具备任何实质性的指导意义。请保持理性客观的态度，切勿将测试结果作为人生重大决策的依据。生活与命运始终由您的实际行动决定。",
        )}
      </p>
    </>
  );
});

const mutagens: Readonly<Record<string, Mutagen>> = { 禄: "禄", 祿: "禄", 权: "权", 權: "权", 科: "科", 忌: "忌" };

/** Lines that tell of a transformation, 太阳化权（落疾厄宫）, have its colour. */
const ColouredLines = ({ text }: { text: string }) =>
  text.split("\n").map((line, place) => {
    const mutagen = mutagens[line.trim().match(/^.+化(.)（落.+）$/)?.[1] ?? ""];
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
      <Fragment key={place}>
        {place > 0 && "\n"}
        <span style={{ color: mutagen && ZiweiVisuals.colorOfMutagen(mutagen) }}>{line}</span>
      </Fragment>
    );
  });
