import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { timeKinds } from "#app/records/timePicker/timeKinds.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import type { Moment } from "./Moment.ts";
import styles from "./TimeCard.module.css";

/** Which moment it is, and a way to another one. */
export const TimeCard = observer(function TimeCard({ moment }: { moment: Moment }) {
  const { time, zone } = moment;
  return (
    <section className={styles.card}>
      <CodeRadio
        value={time.calendar}
        options={timeKinds}
        selectedTextColor="var(--timePickerTabSelectedText)"
        unselectedTextColor="var(--timePickerTabUnselectedText)"
        onChanged={async (calendar) => {
          await moment.pick(calendar);
          return time.calendar === calendar;
        }}
      />
      <button type="button" className={styles.row} data-key="time" onClick={() => moment.pick()}>
        <b>{t("选择时间")}</b>
        <span className={styles.value}>
          <b>{tWords(time.value.displayTime)}</b>
          {zone && <small>{zone}</small>}
        </span>
        <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
      </button>
    </section>
  );
});
