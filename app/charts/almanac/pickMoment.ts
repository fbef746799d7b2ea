import { t } from "#app/core/i18n/t.ts";
import { showTimePickerDialog } from "#app/records/timePicker/showTimePickerDialog.tsx";
import { readSolarTime } from "#app/records/timePicker/solarTime.ts";
import { timeText, type WallTime } from "#engines/localTime/index.ts";

/** Asks for another date and time; yields nothing when the person keeps the old one. */
export async function pickMoment(moment: WallTime): Promise<WallTime | undefined> {
  const options = { title: t("选择时间"), showSiZhu: false, forceSolarOnConfirm: true };
  const result = await showTimePickerDialog(timeText(moment).slice(0, -3), options);
  return result && readSolarTime(result.birthTime);
}
