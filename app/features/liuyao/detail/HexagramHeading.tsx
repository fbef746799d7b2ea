import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { HEXAGRAMS, type LiuyaoNaJiaChart, TRIGRAMS } from "#engines/liuyao/index.ts";
import styles from "./HexagramHeading.module.css";

/** What the last two hexagrams of a palace are called. */
const wanderers: Readonly<Record<number, string>> = { 7: text("游魂"), 8: text("归魂") };

interface HexagramHeadingProps {
  label: string;
  chart: LiuyaoNaJiaChart;
  isOriginal?: boolean;
}

/** The name of a hexagram, and below it its palace and its place there. */
export const HexagramHeading = observer(function HexagramHeading({ label, chart, isOriginal }: HexagramHeadingProps) {
  const { code, palaceCode, palaceElement, palaceOrder } = chart;
  const wanderer = isOriginal && wanderers[palaceOrder];
  return (
    <div className={styles.heading}>
      <FitText>
        <h3>
          {label}：{t(HEXAGRAMS.get(code) ?? "")}
          {wanderer && ` / ${t(wanderer)}`}
        </h3>
      </FitText>
      <p>
        <span style={{ color: getWxColor(palaceElement) }}>
          {t(TRIGRAMS.get(palaceCode)?.name ?? "")}
          {t(palaceElement)}
        </span>{" "}
        {palaceOrder}
      </p>
    </div>
  );
});
