import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { StepperUnit } from "#app/widgets/choices/StepperUnit.tsx";
import type { ShownRecord } from "../../detail/ShownRecord.ts";

/** Looks at the chart of an hour earlier or later; the record stays as it is. */
export const HourStepper = observer(function HourStepper({ record }: { record: ShownRecord }) {
  const step = (hours: number) => () => record.changeOffsetHour(record.offsetHour + hours);
  return <StepperUnit label={t("1小时")} width={99} keyWidth={28} onMinus={step(-1)} onPlus={step(1)} />;
});
