import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { t } from "#app/core/i18n/t.ts";
import { Wheel } from "#app/widgets/choices/Wheel.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { YearGanZhi } from "#contract/lifeYears.ts";
import type { YearList } from "./YearList.ts";
import styles from "./YearWheel.module.css";

const HEIGHT = 170;

interface YearWheelProps {
  label: string;
  years: YearList;
}

/** Chooses a year or a period of a life, and says how it meets the birth. */
export const YearWheel = observer(function YearWheel({ label, years }: YearWheelProps) {
  const { state, entries } = years;
  return (
    <div className={styles.place} style={{ height: HEIGHT }}>
      {state === "failed" ? (
        <p role="alert">
          {t("加载失败")}
          <button type="button" data-key="retry" onClick={() => years.load()}>
            {t("重新加载")}
          </button>
        </p>
      ) : state !== "done" ? (
        <span className={styles.busy} role="status" aria-label={t("加载中")}>
          <Spinner size={24} />
        </span>
      ) : entries.length === 0 ? (
        <p>{t("没有可选年份")}</p>
      ) : (
        <Years label={label} years={years} />
      )}
    </div>
  );
});

const Years = observer(function Years({ label, years }: YearWheelProps) {
  const { entries, index } = years;
  const rows = useMemo(() => {
    const parts = entries.map(partsOf);
    return {
      items: parts.map((each) => each.join(" ")),
      views: parts.map((each) => <Row key={each[0]} parts={each} />),
    };
  }, [entries]);
  const turn = (place: number) => {
    years.index = place;
  };
  return <Wheel {...rows} label={label} rowHeight={34} height={HEIGHT} band index={index} onChange={turn} />;
});

const partsOf = ({ year, ganZhi, isHe, isChong }: YearGanZhi): readonly string[] => [
  t("@value年", { value: year }),
  ganZhi,
  ...(isHe ? [t("合")] : []),
  ...(isChong ? [t("冲")] : []),
];

const Row = ({ parts: [year, ganZhi, ...marks] }: { parts: readonly string[] }) => (
  <span className={styles.row}>
    <span>{year}</span>
    <span>{ganZhi}</span>
    <span>
      {marks.map((mark) => (
        <i key={mark} data-enemy={mark === t("冲")}>
          {mark}
        </i>
      ))}
    </span>
  </span>
);
