import { observer } from "mobx-react-lite";
import { useState } from "react";
import { ExplainHtml } from "#app/charts/learnTips/ExplainHtml.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { useSize } from "#app/widgets/useSize.ts";
import styles from "./ClassicExplainCard.module.css";
import type { ClassicQuestion } from "./ReadingState.ts";
import { TextCard } from "./TextCard.tsx";

interface ClassicExplainCardProps {
  asked: ClassicQuestion;
  text: string;
  /** A single text is open at first. */
  isAlone: boolean;
}

/** Of a longer text only this much can be seen until it is opened. */
const CLOSED_HEIGHT = 156;

/** What the old books say of a star in a palace. */
export const ClassicExplainCard = observer(function ClassicExplainCard(props: ClassicExplainCardProps) {
  const { asked, text, isAlone } = props;
  const [isOpen, setIsOpen] = useState(isAlone);
  const [content, { height }] = useSize();
  const tags = [`${t(asked.branch)}${t("宫")}`, asked.brightness && t(asked.brightness)];
  return (
    <TextCard
      title={titleOf(asked)}
      tags={tags.map(
        (tag) =>
          tag && (
            <span key={tag} className={styles.tag}>
              {tag}
            </span>
          ),
      )}
    >
      <div className={styles.body} style={{ maxHeight: isOpen ? undefined : CLOSED_HEIGHT }}>
        <div ref={content}>{text.trim() ? <ExplainHtml html={text} /> : t("暂无解释")}</div>
      </div>
      {height > CLOSED_HEIGHT && (
        <button type="button" className={styles.toggle} aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
          {isOpen ? t("收起") : t("展开")}
        </button>
      )}
    </TextCard>
  );
});

/** 紫微星入命宫 */
function titleOf({ star, isBorrowed, palaceTitle }: ClassicQuestion) {
  const name = star.endsWith("星") ? t(star) : t(star) + t("星");
  return name + (isBorrowed ? t("借入") : t("入")) + tWords(palaceTitle);
}
