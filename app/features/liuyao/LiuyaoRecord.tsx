import { observer } from "mobx-react-lite";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { LIUYAO_METHODS, type LiuyaoRecordItem } from "#contract/liuyao.ts";
import { displayTime, hexagramCode } from "#engines/liuyao/index.ts";
import styles from "./LiuyaoRecord.module.css";

interface LiuyaoRecordProps {
  record: LiuyaoRecordItem;
  onOpen: () => unknown;
}

/** One cast in the list: when and how it was made, what was asked, and both hexagrams. */
export const LiuyaoRecord = observer(function LiuyaoRecord({ record, onOpen }: LiuyaoRecordProps) {
  const { id, method, question, originalHexagram, changedHexagram } = record;
  return (
    <button type="button" className={styles.open} data-key={`liuyaoRecord-${id}`} onClick={onOpen}>
      <span className={styles.line}>
        <time>{tWords(timeOf(record))}</time>
        <span className={styles.grey}>{t(LIUYAO_METHODS.get(method) ?? "")}</span>
      </span>
      <span className={styles.question}>
        {t("占问：")}
        {question.trim() || <span className={styles.grey}>{t("未填写")}</span>}
      </span>
      <span className={styles.hexagrams}>
        <Hexagram label={t("本卦")} name={originalHexagram} />
        <Hexagram label={t("变卦")} name={changedHexagram || originalHexagram} />
      </span>
    </button>
  );
});

/** A time that cannot be read is shown as it is. */
export function timeOf({ date, calendarType }: LiuyaoRecordItem): string {
  try {
    return displayTime(date, calendarType);
  } catch {
    return date;
  }
}

const Hexagram = observer(function Hexagram({ label, name }: { label: string; name: string }) {
  const code = hexagramCode(name);
  return (
    <span className={styles.hexagram}>
      <span>{`${label}：${t(name)}`}</span>
      {code && (
        <span className={styles.icon}>
          {[5, 4, 3, 2, 1, 0].map((line) => (
            <LiuyaoLineStroke key={line} yang={code[line] === "0"} color="var(--textSecondary)" gap={2} />
          ))}
        </span>
      )}
    </span>
  );
});
