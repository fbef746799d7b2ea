import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { MAKING } from "./LifeCurvePageState.ts";
import styles from "./Making.module.css";

const steps = [
  text("已接收信息"),
  text("正在校准信息"),
  text("正在排大运与流年"),
  text("正在分析五行能量强弱"),
  text("正在解读十神关系"),
  text("正在评估命局格局"),
  text("正在生成人生K线"),
  text("正在总结个性化建议"),
];

/** What happens while a curve is made, step by step. */
export const Making = observer(function Making() {
  return (
    <div className={styles.page} style={{ "--step": `${MAKING / steps.length}ms` } as CSSProperties}>
      <div className={styles.sign}>
        <svg viewBox="0 0 104 104" fill="none" aria-hidden>
          <circle cx={52} cy={52} r={49.5} pathLength={360} />
        </svg>
        <span>
          <AppImage src="assets/icons/ai_icon_loading.png" width={32} height={32} />
        </span>
      </div>
      <p className={styles.title} role="status">
        {t("正在分析中")}
      </p>
      <div className={styles.bar} />
      <ol className={styles.steps}>
        {steps.map((step, place) => (
          <li key={step} style={{ "--place": place } as CSSProperties}>
            {t(step)}
            <span>
              <Icon name="check" size={14} />
            </span>
          </li>
        ))}
      </ol>
    </div>
  );
});
