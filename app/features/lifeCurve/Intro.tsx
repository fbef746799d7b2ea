import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import type { KxianData } from "#contract/lifeCurve.ts";
import { Candles } from "./curve/Candles.tsx";
import styles from "./Intro.module.css";
import { PersonHead } from "./PersonHead.tsx";

interface IntroProps {
  person: KxianData;
  onMake: () => void;
  onSwitch: () => void;
}

const slogan = [text("识时运，"), text("择时机，"), text("顺势为")];

/** What the curve is, for somebody who has none yet. */
export const Intro = observer(function Intro({ person, onMake, onSwitch }: IntroProps) {
  return (
    <div className={styles.page}>
      <h2 className={styles.slogan}>
        {slogan.map((part) => (
          <span key={part}>{t(part)}</span>
        ))}
      </h2>
      <p>{t("如果人生有剧本，你现在演到了高潮还是铺垫？")}</p>
      <p>
        {t(
          "这是传统八字与现代数据可视化结合的创新功能\n我们将你0到100岁的运势起伏和吉凶周期\n绘制成一目了然的波浪曲线\n助你运筹帷幄，把握人生关键节点",
        )}
      </p>
      <hr />
      <PersonHead person={person} onSwitch={onSwitch} />
      <button type="button" className={styles.make} data-key="make" onClick={onMake}>
        {t("生成人生K线")}
      </button>
      {!AppTheme.isDarkMode && <Sample />}
    </div>
  );
});

/** Nobody's life. */
const sample = Array.from({ length: 30 }, (_, i) => {
  const open = 40 + 8 * (i % 5);
  const close = i % 3 === 1 ? open - 10 : open + 12;
  return { open, close, high: Math.max(open, close) + 4, low: Math.min(open, close) - 4 };
});

const Sample = () => (
  <div className={styles.sample}>
    <svg viewBox="0 0 360 220" preserveAspectRatio="none" aria-hidden>
      <Candles candles={sample} slot={12} height={220} />
    </svg>
  </div>
);
