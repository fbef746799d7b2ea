import { HtmlView } from "#app/widgets/HtmlView.tsx";
import styles from "./ExplainHtml.module.css";

/** An explanation as the server wrote it. */
export const ExplainHtml = ({ html }: { html: string }) => <HtmlView html={html} className={styles.text} />;
