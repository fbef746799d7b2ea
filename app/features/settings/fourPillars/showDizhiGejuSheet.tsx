import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { ChoiceRow } from "#app/widgets/choices/ChoiceRow.tsx";
import { CustomSwitch } from "#app/widgets/choices/CustomSwitch.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { SettingRow } from "#app/widgets/settings/SettingRow.tsx";
import type { DiZhiGeJuConfig } from "#contract/settings/GeJuConfig.ts";
import { patternRules } from "./patternRules.ts";
import styles from "./showDizhiGejuSheet.module.css";

/** Edits the rule for births in one month; yields nothing when it is cancelled. */
export const showDizhiGejuSheet = (branch: string, rule: DiZhiGeJuConfig) =>
  locator.get(Navigator).show<DiZhiGeJuConfig>(<DizhiGejuSheet branch={branch} initial={rule} />, { kind: "sheet" });

const DizhiGejuSheet = observer(function DizhiGejuSheet(props: { branch: string; initial: DiZhiGeJuConfig }) {
  const page = usePage();
  const [rule, setRule] = useState(props.initial);
  const change = (changes: Partial<DiZhiGeJuConfig>) => setRule((rule) => ({ ...rule, ...changes }));
  const choice = (key: keyof DiZhiGeJuConfig, code: 1 | 2, label: ReactNode) => (
    <ChoiceRow name={`${key}-${code}`} isChosen={rule[key] === code} onTap={() => change({ [key]: code })}>
      {label}
    </ChoiceRow>
  );
  const kind = (code: 1 | 2) =>
    choice(
      "type",
      code,
      <>
        <b>{t(patternRules[code].name)}</b>
        <small>{t(patternRules[code].description)}</small>
      </>,
    );
  return (
    <SheetFrame title={t("月令: @branch", { branch: props.branch })} onConfirm={() => page.close(rule)}>
      <div className={styles.content}>
        <section className={styles.card}>
          {kind(1)}
          {kind(2)}
        </section>
        {rule.type === 2 && (
          <section className={styles.card}>
            <h3>{t("1、本气透出，直接取格")}</h3>
            <h3>{t("2、本气不透，只有一个中气或余气透出，根据透出取格")}</h3>
            <h3>{t("3、本气不透，中气和余气均透出")}</h3>
            {choice("benBuTouZhongYuTou", 1, t("中气取格"))}
            {choice("benBuTouZhongYuTou", 2, t("按中气和余气中五行力量强者取格"))}
            <h3>{t("4、藏干均不透")}</h3>
            <SettingRow
              label={text("墓库透出，优先墓库取格")}
              description={text("如丙火日主，生于丑月，天干透庚，取偏财格")}
            >
              <CustomSwitch
                value={rule.muKu === 1}
                label={t("墓库透出，优先墓库取格")}
                onChanged={(isOn) => change({ muKu: isOn ? 1 : 2 })}
              />
            </SettingRow>
            {choice("cangGanBuTou", 1, t("本气取格"))}
            {choice("cangGanBuTou", 2, t("按藏干中五行力量强者取"))}
          </section>
        )}
      </div>
    </SheetFrame>
  );
});
