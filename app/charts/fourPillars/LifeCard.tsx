import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import styles from "./LifeCard.module.css";

const remarks = {
  wealth: text(
    "八字分析是综合性的，上述为典型情况。实际命局可能更复杂，需结合刑冲合害、十神配置、大运流年等综合判断。",
  ),
  relationship: text(
    "基于命理学的视角，有助于我们理解情感、婚姻中可能存在的模式和特点。但切勿机械对号入座，情感幸福最终取决于双方的共同经营、相互理解和包容。",
  ),
  career: text(
    "八字分析是综合性的，上述为典型情况。命理是洞察趋势的工具，现实中的智慧和努力才是决定事业走向的根本力量。",
  ),
};

interface LifeCardProps {
  topic: keyof typeof remarks;
  title: string;
  children: ReactNode;
}

/** What a chart says of a part of life, and how far to believe it. */
export const LifeCard = observer(function LifeCard({ topic, title, children }: LifeCardProps) {
  return (
    <section className={styles.card} data-key={topic}>
      <h3 className={styles.title}>{title}</h3>
      {children}
      <p className={styles.remark}>{t(remarks[topic])}</p>
    </section>
  );
});

/** A part of it, below a line. */
export const LifeSection = ({ children }: { children: ReactNode }) => <div className={styles.section}>{children}</div>;

/** Paragraphs below their title. */
export const LifeText = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.text}>
    <h4>{title}</h4>
    {children}
  </div>
);

interface WordsProps {
  title: string;
  words: readonly string[];
  /** How many stand side by side. */
  columns?: number;
  isWarning?: boolean | undefined;
}

/** Short texts side by side, below their title. */
export const Words = ({ title, words, columns = 3, isWarning = false }: WordsProps) => (
  <div className={styles.words} data-warning={isWarning}>
    <h4>{title}</h4>
    <ul style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {words.map((word) => (
        <li key={word}>{word}</li>
      ))}
    </ul>
  </div>
);
