import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { FilterOptionButton } from "#app/widgets/choices/FilterOptionButton.tsx";
import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import { ExpertSheet } from "./ExpertSheet.tsx";
import styles from "./FactorSheet.module.css";
import type { Factor } from "./factors.ts";

/** Which kinds of support count for one factor: at least one. */
export const FactorSheet = observer(function FactorSheet({ factor }: { factor: Factor }) {
  const { setting, name, place, options } = factor;
  const [chosen, setChosen] = useState<readonly number[]>(() => locator.get(SettingController).config[setting]);
  const toggle = (code: number) =>
    setChosen(chosen.includes(code) ? chosen.filter((other) => other !== code) : [...chosen, code]);
  return (
    <ExpertSheet
      title={t(name)}
      warning={t("若您为非专业人士，请慎重修改，修改后也可点击页面重置按钮恢复。")}
      check={() =>
        chosen.length ? ({ [setting]: chosen } as SettingChanges) : { message: t("请至少选择一个选项"), type: "error" }
      }
      onRestore={() => setChosen(SettingConfig.initial[setting])}
    >
      <h3 className={styles.prompt}>{t(place)}</h3>
      <div className={styles.options}>
        {Array.from(options, ([code, label]) => (
          <FilterOptionButton
            key={code}
            label={t(label)}
            selected={chosen.includes(code)}
            fontSize={16}
            onTap={() => toggle(code)}
          />
        ))}
      </div>
    </ExpertSheet>
  );
});
