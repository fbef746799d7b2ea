import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./MessageCard.module.css";
import { isUnread, type Message } from "./MessagePageState.ts";
import { textsOf } from "./messageTexts.ts";

export const MessageCard = observer(function MessageCard({ message, onTap }: { message: Message; onTap: () => void }) {
  const { title, archiveName, wxName, preview, date } = textsOf(message);
  return (
    <button type="button" className={styles.card} onClick={onTap}>
      <span className={styles.head}>
        {isUnread(message) && <span className={styles.dot} role="img" aria-label={t("未读")} />}
        <strong>{title}</strong>
        <span className={styles.action}>{t("查看")}</span>
      </span>
      {archiveName || wxName ? (
        <span className={styles.names}>
          {archiveName && <span>{`${t("档案名")}：${archiveName}`}</span>}
          {wxName && <span>{`${t("微信昵称")}：${wxName}`}</span>}
        </span>
      ) : (
        preview && <span className={styles.preview}>{preview}</span>
      )}
      {date && <time className={styles.date}>{date}</time>}
    </button>
  );
});
