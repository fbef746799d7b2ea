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
  const hasMarks = entries.some(({ isHe, isChong }) => isHe || isChong);
  return (
    <div className={styles.place} style={{ height: HEIGHT }} data-marked={hasMarks}>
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
  const items = useMemo(() => entries.map(inWords), [entries]);
  const views = useMemo(() => entries.map((entry) => <Row key={entry.year + entry.ganZhi} {...entry} />), [entries]);
  const turn = (place: number) => {
    years.index = place;
  };
  return (
    <Wheel
      label={label}
      items={items}
      views={views}
      rowHeight={34}
      height={HEIGHT}
      band
      index={index}
      onChange={turn}
    />
  );
});

const inWords = ({ year, ganZhi, isHe, isChong }: YearGanZhi): string =>
  [t("@value年", { value: year }), t(ganZhi), isHe && t("合"), isChong && t("冲")].filter(Boolean).join(" ");

const Row = observer(function Row({ year, ganZhi, isHe, isChong }: YearGanZhi) {
  return (
    <span className={styles.row}>
      <span>{t("@value年", { value: year })}</span>
      <span>{t(ganZhi)}</span>
      <span>
        {isHe ? <i>{t("合")}</i> : null}
        {isChong ? <i data-enemy>{t("冲")}</i> : null}
      </span>
    </span>
  );
});
