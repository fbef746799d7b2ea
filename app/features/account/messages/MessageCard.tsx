import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { Message } from "#contract/message.ts";
import styles from "./MessageCard.module.css";
import { isUnread } from "./MessagePageState.ts";
import { dateOf, titleOf } from "./messageTexts.ts";

export const MessageCard = observer(function MessageCard({ message, onTap }: { message: Message; onTap: () => void }) {
  const { archiveName, wxName, content } = message.content;
  const date = dateOf(message);
  return (
    <button type="button" className={styles.card} onClick={onTap}>
      <span className={styles.head}>
        {isUnread(message) && <span className={styles.dot} role="img" aria-label={t("未读")} />}
        <strong>{titleOf(message)}</strong>
        <span className={styles.action}>{t("查看")}</span>
      </span>
      {archiveName || wxName ? (
        <span className={styles.names}>
          {archiveName && <span>{`${t("档案名")}：${archiveName}`}</span>}
          {wxName && <span>{`${t("微信昵称")}：${wxName}`}</span>}
        </span>
      ) : (
        content && <span className={styles.preview}>{t(content)}</span>
      )}
      {date && <time className={styles.date}>{date}</time>}
    </button>
  );
});
