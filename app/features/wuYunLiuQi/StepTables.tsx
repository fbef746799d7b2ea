import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import type { Step, WuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import styles from "./StepTables.module.css";

/** The solar term, and all steps of the year. */
export const StepTables = observer(function StepTables({ chart }: { chart: WuYunLiuQi }) {
  return (
    <section className={styles.card}>
      <p className={styles.term}>
        {t("当前节气：")}
        {t(chart.solarTerm)}
      </p>
      <StepTable title={t("五运流转")} host={t("主运")} guest={t("客运")} steps={chart.yun} now={chart.yunNow} />
      <StepTable title={t("六气交替")} host={t("主气")} guest={t("客气")} steps={chart.qi} now={chart.qiNow} />
    </section>
  );
});

interface StepTableProps {
  title: string;
  host: string;
  guest: string;
  steps: readonly Step[];
  /** The step that runs. */
  now: number;
}

const StepTable = observer(function StepTable({ title, host, guest, steps, now }: StepTableProps) {
  const row = (label: string, cell: (step: Step) => ReactNode) => (
    <tr>
      <th scope="row">{label}</th>
      {steps.map((step, place) => (
        <td key={step.name} data-now={place === now}>
          {cell(step)}
        </td>
      ))}
    </tr>
  );
  return (
    <div className={styles.steps}>
      <h3>{title}</h3>
      <table aria-label={title} data-steps={steps.length}>
        <thead>
          <tr>
            <td />
            {steps.map(({ name }, place) => (
              <th key={name} scope="col" aria-current={place === now ? "time" : undefined}>
                {t(name)}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {row(t("时段"), ({ start, end }) => (
            <span className={styles.period}>
              {dateOf(start)}
              <br />
              {t("至")}
              <br />
              {dateOf(end)}
            </span>
          ))}
          {row(host, (step) => (
            <Ruler name={step.host} />
          ))}
          {row(guest, (step) => (
            <Ruler name={step.guest} />
          ))}
          {row(t("关系"), ({ relation }) => t(relation))}
          {row(t("说明"), ({ note }) => inHalves(t(note)))}
        </tbody>
      </table>
    </div>
  );
});

const dateOf = ({ month, day }: WallTime) => t("@month月@day日", { month, day });

const Ruler = observer(function Ruler({ name }: { name: string }) {
  return <span style={{ color: getWxColor(name.slice(-1)) }}>{name.length > 2 ? inHalves(t(name)) : name}</span>;
});

/** Four characters on two lines. */
const inHalves = (text: string) => (
  <>
    {text.slice(0, 2)}
    <br />
    {text.slice(2)}
  </>
);
