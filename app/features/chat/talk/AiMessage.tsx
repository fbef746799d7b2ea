import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { ChatPageState } from "../ChatPageState.ts";
import type { ChatMessage } from "./ChatMessage.ts";
import { Markdown } from "./Markdown.tsx";
import styles from "./Message.module.css";

interface AiMessageProps {
  message: ChatMessage;
  /** What to ask next stands below the last answer alone. */
  isLast: boolean;
  page: ChatPageState;
}

/** An answer: dots until something comes, then the newest lines of the thinking, then the answer itself. */
export const AiMessage = observer(function AiMessage({ message, isLast, page }: AiMessageProps) {
  const { content, thinkingContent, recomQuestions, state } = message;
  return (
    <article className={styles.ai}>
      <span className={styles.avatar}>
        <AppImage src="assets/icons/xiaolan_icon.png" width={36} height={36} />
      </span>
      <div className={styles.column} aria-busy={state === "loading" || state === "growing"}>
        {content ? (
          <div className={styles.answer}>
            <Markdown text={content} />
          </div>
        ) : thinkingContent ? (
          <div className={styles.thinking}>
            <p>{thinkingContent}</p>
          </div>
        ) : (
          (state === "loading" || state === "growing") && <Dots />
        )}
        {(state === "unfinished" || state === "failed") && (
          <p className={styles.unfinished}>
            {state === "unfinished" && t("回答未完成")}
            <button type="button" data-key="retry" onClick={() => page.retry(message)}>
              {t("重试")}
            </button>
          </p>
        )}
        {isLast &&
          state === "ready" &&
          recomQuestions.map((question) => (
            <button
              type="button"
              key={question}
              className={styles.question}
              data-key="question"
              onClick={() => page.ask(question)}
            >
              {question}
              <AppImage src="assets/icons/right_icon.png" width={14} height={14} />
            </button>
          ))}
      </div>
    </article>
  );
});

const Dots = observer(function Dots() {
  return (
    <div className={styles.dots}>
      {t("思考中")}
      <span aria-hidden>
        <i />
        <i />
        <i />
      </span>
    </div>
  );
});
