/*
 * Turns each person's five element shares into one line of a radar, with a legend below and the
 * same numbers as text in Unseen. Axes, values and texts are matched by index alone.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { RadarChart } from "#app/widgets/drawing/RadarChart.tsx";
import { Unseen } from "#app/widgets/Unseen.tsx";
import type { HepanArchive } from "#contract/comparison.ts";
import styles from "./ElementRadar.module.css";

/**
 * Splits into five characters, whose order must be that of wuXingRadio.
 */
const ELEMENTS = Array.from("木火土金水");

/** How the five elements share the chart of each, a closed line for everybody whose birth is known. */
export const ElementRadar = observer(function ElementRadar({ people }: { people: readonly HepanArchive[] }) {
  // The colour is taken before the filter, so people keep theirs when somebody is left out:
  // without the second of three, the third still has palette entry 2.
  const series = people
    .map(({ name, wuXingRadio }, place) => ({
      name,
      values: wuXingRadio,
      color: AppTheme.colors.hepanRadarSeriesPalette[place] ?? "",
    }))
    .filter(({ values }) => values.length === ELEMENTS.length);
  if (!series.length) return null;
  return (
    <figure className={styles.radar}>
      <RadarChart axes={ELEMENTS.map((element) => t(element))} series={series} />
      <figcaption data-six={series.length === 6}>
        {series.map(({ name, values, color }) => (
          <span key={color}>
            <i style={{ background: color }} />
            <b>{name || "—"}</b>
            <Unseen>{ELEMENTS.map((element, place) => `${t(element)}${values[place]?.toFixed()}%`).join(" ")}</Unseen>
          </span>
        ))}
      </figcaption>
    </figure>
  );
});
