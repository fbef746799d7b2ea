import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Spinner } from "#app/widgets/Spinner.tsx";
import styles from "./ChoiceText.module.css";
import type { ExplainedChoice } from "./ExplainedChoice.ts";

/** What tradition says of the chosen name, or how far its text is. */
export const ChoiceText = observer(function ChoiceText({ choice }: { choice: ExplainedChoice }) {
  const { name, text, hasFailed } = choice;
  if (hasFailed)
    return (
      <p className={styles.wait} role="alert">
        {t("加载失败")}
        <button type="button" data-key="retry" onClick={() => choice.load()}>
          {t("重新加载")}
        </button>
      </p>
    );
  if (text === undefined && name)
    return (
      <p className={styles.wait} role="status" aria-label={t("加载中")}>
        <Spinner size={24} />
      </p>
    );
  return <p className={styles.text}>{text}</p>;
});
