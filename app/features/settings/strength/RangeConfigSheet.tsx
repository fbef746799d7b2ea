import { observer } from "mobx-react-lite";
import { useState } from "react";
import { digitsIn } from "#app/core/digitsIn.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { ExpertSheet } from "./ExpertSheet.tsx";
import styles from "./RangeConfigSheet.module.css";
import { bands, cutScores, HIGHEST, startsOf } from "./scoreBands.ts";

/** All but the last class end where the user says. */
const endsOf = (config: SettingConfig) => bands.slice(0, -1).map(({ setting }) => config[setting].split("-")[1] ?? "");

/** Cuts the scores from 0 to 100 into the four classes of strength. */
export const RangeConfigSheet = observer(function RangeConfigSheet() {
  const [ends, setEnds] = useState(() => endsOf(locator.get(SettingController).config));
  const starts = startsOf(ends);
  return (
    <ExpertSheet
      title={t("修改帮扶分与强弱关系")}
      warning={t(
        "如您修改当前帮扶分与强弱关系，将影响全局分析，若您为非专业人士，请慎重修改，修改后也可点击页面重置按钮恢复。",
      )}
      check={() => cutScores(ends)}
      onRestore={() => setEnds(endsOf(SettingConfig.initial))}
    >
      {bands.map(({ setting, name }, place) => (
        <div key={setting} className={styles.row}>
          <b>{t(name)}</b>
          <input disabled value={starts[place]} aria-label={t("@name最小值", { name: t(name) })} />
          -
          <input
            data-key={setting}
            aria-label={t("@name最大值", { name: t(name) })}
            inputMode="numeric"
            disabled={place === ends.length}
            value={ends[place] ?? HIGHEST}
            onChange={({ target }) => setEnds(ends.with(place, digitsIn(target.value)))}
          />
        </div>
      ))}
    </ExpertSheet>
  );
});
