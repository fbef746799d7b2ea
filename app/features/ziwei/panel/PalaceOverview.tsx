import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import { useSize } from "#app/widgets/useSize.ts";
import type { FunctionalStar } from "#engines/zuvra/index.ts";
import { showZiweiPalaceExplainDialog } from "../dialogs/showZiweiPalaceExplainDialog.ts";
import { showZiweiChartDialog } from "../showZiweiChartDialog.tsx";
import styles from "./PalaceOverview.module.css";
import { PalaceThumbnail } from "./PalaceThumbnail.tsx";
import type { ReadingState } from "./ReadingState.ts";

/** Of what is there before it shrinks. */
const HEIGHT = 128;
/** By how much it shrinks before it stays. */
const SHRINKING = 100;

/** The palace that is read, with its stars. While its texts scroll past, a line of it stays above them. */
export const PalaceOverview = observer(function PalaceOverview({ reading }: { reading: ReadingState }) {
  const box = useRef<HTMLDivElement>(null);
  const line = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const follow = () => {
      if (!box.current || !line.current) return;
      const scrolled = line.current.getBoundingClientRect().top - box.current.getBoundingClientRect().top;
      const progress = Math.min(Math.max(scrolled / SHRINKING, 0), 1);
      box.current.style.setProperty("--progress", String(progress));
      box.current.dataset.shape = progress === 0 ? "open" : progress === 1 ? "closed" : "between";
    };
    document.addEventListener("scroll", follow, { capture: true, passive: true });
    return () => document.removeEventListener("scroll", follow, { capture: true });
  }, []);
  const [intro, { height }] = useSize();
  const { shown, palace } = reading;
  const openChart = () => showZiweiChartDialog({ ...shown, selectedPalaceIndex: palace.index });
  return (
    <div ref={box} className={styles.overview} data-shape="open">
      <div ref={line} className={styles.line}>
        <Title reading={reading} />
        <button type="button" className={styles.chart} onClick={openChart}>
          {t("命盘")}
        </button>
      </div>
      <div className={styles.whole}>
        <div className={styles.intro}>
          <div ref={intro} style={{ scale: String(Math.min(1, HEIGHT / height)) }}>
            <Title reading={reading} />
            <StarSummary reading={reading} />
          </div>
        </div>
        <PalaceThumbnail shown={shown} palaceIndex={palace.index} onTap={openChart} />
      </div>
    </div>
  );
});

const Title = observer(function Title({ reading }: { reading: ReadingState }) {
  const { palaceTitle, yearRange } = reading;
  const title = tWords(palaceTitle);
  const explain = () => void showZiweiPalaceExplainDialog(palaceTitle, { kind: "palaceName", text: palaceTitle });
  return (
    <div className={styles.title}>
      <h3>
        <button type="button" aria-label={t("@name说明", { name: title })} onClick={explain}>
          {title}
          <Icon name="question" size={16} />
        </button>
      </h3>
      {yearRange && <span>{yearRange + t("年")}</span>}
    </div>
  );
});

const StarSummary = observer(function StarSummary({ reading }: { reading: ReadingState }) {
  const { isBorrowed, major, soft, tough } = reading.stars;
  const nameOf = ({ displayTitle }: FunctionalStar) => t(displayTitle) + (isBorrowed ? t("_借") : "");
  const rows = [
    [text("主星"), major],
    [text("吉星"), soft],
    [text("煞星"), tough],
  ] as const;
  return rows.map(
    ([label, stars]) =>
      (stars.length > 0 || stars === major) && (
        <p key={label} className={styles.stars}>
          {`${t(label)}：`}
          <b>{stars.map(nameOf).join("、")}</b>
        </p>
      ),
  );
});
