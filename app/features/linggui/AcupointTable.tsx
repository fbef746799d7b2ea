import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { EarthBranch, Week } from "#engines/kairal/index.ts";
import { dateText } from "#engines/localTime/index.ts";
import styles from "./AcupointTable.module.css";
import type { LingguiPageState } from "./LingguiPageState.ts";

/** A week of acupoints: the present one, the next one, and all that are the same as the marked one. */
export const AcupointTable = observer(function AcupointTable({ page }: { page: LingguiPageState }) {
  const { present, next, marked, week, days } = page;
  const timeOf = (hour: number, day?: number) =>
    [present, next].findIndex((place) => place.hour === hour && (day === undefined || place.day === day));
  const names = ["present", "next"];
  return (
    <table className={styles.table} aria-label={t("灵龟八法")}>
      <thead>
        <tr>
          <td />
          {days.map((day) => (
            <th key={day} scope="col">
              {dateText(day).slice(5)}
              <br />
              {tWords(`周${new Week(day + 1)}`)}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {EarthBranch.names.map((branch, hour) => (
          <tr key={branch}>
            <th scope="row" data-time={names[timeOf(hour)]}>
              {branch}
              {t("时")}
              <br />
              {(2 * hour + 23) % 24}-{2 * hour + 1}
            </th>
            {week.map((acupoints, day) => (
              <td key={days[day]} data-time={names[timeOf(hour, day)]} data-marked={acupoints[hour] === marked}>
                {t(acupoints[hour] ?? "")}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
});
