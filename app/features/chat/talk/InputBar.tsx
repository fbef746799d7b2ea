import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { LONGEST_QUESTION } from "#contract/chat.ts";
import type { ChatPageState } from "../ChatPageState.ts";
import styles from "./InputBar.module.css";

/** Where the next question is written, and who will answer it. */
export const InputBar = observer(function InputBar({ page }: { page: ChatPageState }) {
  const { answering, input } = page;
  const note = answering.isByModel ? t("内容由AI生成，仅供参考") : t("由程序按规则推算，仅供参考");
  return (
    <form
      className={styles.bar}
      onSubmit={(event) => {
        event.preventDefault();
        void page.send();
      }}
    >
      <div className={styles.line}>
        {/* The text below the field makes it as high as it has lines. */}
        <div className={styles.field} data-text={`${input} `}>
          <textarea
            rows={1}
            value={input}
            maxLength={LONGEST_QUESTION}
            placeholder={t("输入你的问题")}
            aria-label={t("输入你的问题")}
            onChange={(event) => page.write(event.target.value)}
          />
        </div>
        <button type="submit" className={styles.send} aria-label={t("发送")}>
          <AppImage src="assets/icons/fasong_icon.png" width={20} height={20} />
        </button>
      </div>
      {answering.model ? (
        <button type="button" className={styles.note} data-key="answering" onClick={() => answering.choose()}>
          {note}
        </button>
      ) : (
        <p className={styles.note}>{note}</p>
      )}
    </form>
  );
});
