import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/usePage.ts";
import { LocationRow } from "#app/records/location/LocationRow.tsx";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import type { QimenStartRequest } from "#contract/qimen.ts";
import { CodeRadio } from "./CodeRadio.tsx";
import { CustomJuPicker } from "./CustomJuPicker.tsx";
import styles from "./QimenForm.module.css";
import { QimenFormState } from "./QimenFormState.ts";
import { customQiju, paipanOptions, qijuOptions } from "./qijuOptions.ts";

/** Asks for a moment and how it is to be charted. */
export const QimenForm = observer(function QimenForm({
  onStart,
}: {
  onStart: (start: QimenStartRequest) => Promise<unknown>;
}) {
  const form = usePageState(() => new QimenFormState(onStart));
  const { choice, time } = form;
  const calendars = [t("公历"), t("农历"), t("四柱")].map((label, value) => ({ value: String(value), label }));
  return (
    <div className={styles.page}>
      <div className={styles.form}>
        <AppRadio
          value={String(form.calendar)}
          options={calendars}
          onChanged={async ({ value }) => {
            await form.chooseTime(Number(value));
            return String(form.calendar) === value;
          }}
        />
        <button type="button" className={styles.row} data-key="time" onClick={() => form.chooseTime()}>
          <b>{t("排盘时间")}</b>
          <span className={styles.value}>{time.displayTime}</span>
          <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
        </button>
        <h2>{t("起局方式")}</h2>
        <CodeRadio
          value={choice.qijuType}
          options={[...qijuOptions, customQiju]}
          onChanged={(qijuType) => form.choose({ qijuType })}
        />
        {choice.qijuType === 0 && (
          <CustomJuPicker
            value={form.juShuCode}
            onChanged={(code) => {
              form.juShuCode = code;
            }}
          />
        )}
        <hr />
        <h2>{t("排盘方式")}</h2>
        <CodeRadio
          value={choice.paipanMethod}
          options={paipanOptions}
          onChanged={(paipanMethod) => form.choose({ paipanMethod })}
        />
        <hr />
        <LocationRow location={form.place} label={t("真太阳时")} />
        <WideButton onTap={() => void form.start()}>{t("开始排盘")}</WideButton>
      </div>
    </div>
  );
});
