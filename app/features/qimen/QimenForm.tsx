import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/usePage.ts";
import { LocationRow } from "#app/records/location/LocationRow.tsx";
import { timeKinds } from "#app/records/timePicker/timeKinds.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import type { QimenStartRequest } from "#contract/qimen.ts";
import { CustomJuPicker } from "./CustomJuPicker.tsx";
import { QijuFields } from "./QijuFields.tsx";
import styles from "./QimenForm.module.css";
import { QimenFormState } from "./QimenFormState.ts";
import { customQiju, qijuOptions } from "./qijuOptions.ts";

/** Asks for a moment and how it is to be charted. */
export const QimenForm = observer(function QimenForm({
  onStart,
}: {
  onStart: (start: QimenStartRequest) => Promise<unknown>;
}) {
  const form = usePageState(() => new QimenFormState(onStart));
  const { choice, time } = form;
  return (
    <div className={styles.page}>
      <div className={styles.form}>
        <CodeRadio
          value={form.calendar}
          options={timeKinds}
          onChanged={async (calendar) => {
            await form.chooseTime(calendar);
            return form.calendar === calendar;
          }}
        />
        <button type="button" className={styles.row} data-key="time" onClick={() => form.chooseTime()}>
          <b>{t("排盘时间")}</b>
          <span className={styles.value}>{time.displayTime}</span>
          <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
        </button>
        <QijuFields
          options={[...qijuOptions, customQiju]}
          choice={choice}
          onChanged={(changes) => form.choose(changes)}
        >
          {choice.qijuType === 0 && (
            <CustomJuPicker value={choice.juShuCode} onChanged={(juShuCode) => form.choose({ juShuCode })} />
          )}
        </QijuFields>
        <hr />
        <LocationRow location={form.place} label={t("真太阳时")} />
        <WideButton onTap={() => void form.start()}>{t("开始排盘")}</WideButton>
      </div>
    </div>
  );
});
