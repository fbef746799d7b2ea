import styles from "./Aspect.module.css";

interface AspectProps {
  topic: "wealth" | "relationship" | "career";
  label: string;
  /** 顺势可为 */
  title?: string;
  content: string;
}

/** How a week or a month goes for a part of life. */
export const Aspect = ({ topic, label, title, content }: AspectProps) => (
  <section className={styles.aspect} data-topic={topic}>
    <h4>
      {label}
      {title && <strong>{title}</strong>}
    </h4>
    {content && <p>{content}</p>}
  </section>
);
