import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Card } from "#app/widgets/Card.tsx";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import styles from "./TongDangYiDang.module.css";

/** 同党异党: how much of the chart helps the day stem, and how much does not. */
export const TongDangYiDang = observer(function TongDangYiDang({ info }: { info: ArchiveInfo }) {
  if (info.tongDang === undefined || info.yiDang === undefined) return null;
  const shares = [percentIn(info.tongDang), percentIn(info.yiDang)] as const;
  const whole = Math.max(100, shares[0] + shares[1]);
  return (
    <Card title={t("同党异党")}>
      <div className={styles.line}>
        {t("同党")}
        <span className={styles.track}>
          {shares.map((share, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the two parties
            <span key={place} style={{ width: `${(100 * share) / whole}%` }}>
              <span>{share.toFixed(2)}%</span>
            </span>
          ))}
        </span>
        {t("异党")}
      </div>
      {info.tongDangExplain && <p className={styles.explanation}>{info.tongDangExplain}</p>}
    </Card>
  );
});

const percentIn = (text: string): number => Math.min(100, Math.max(0, Number(text) || 0));
