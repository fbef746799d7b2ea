import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { SettingChoice } from "#app/widgets/settings/SettingChoice.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { Explanations } from "./Explanations.tsx";
import { FactorLinks } from "./FactorLinks.tsx";
import styles from "./QiangruoConfigPage.module.css";
import { ScoreBands } from "./ScoreBands.tsx";
import { ScoreTable } from "./ScoreTable.tsx";
import { SeasonRules } from "./SeasonRules.tsx";

/** 强弱配置: how the strength of the day master is judged. */
export const QiangruoConfigPage = observer(function QiangruoConfigPage() {
  const [tab, setTab] = useState("method");
  return (
    <SettingsSection>
      <div className={styles.tabs}>
        <AppRadio
          value={tab}
          options={[
            { value: "method", label: t("选择算法") },
            { value: "season", label: t("调候校准") },
          ]}
          onChanged={({ value }) => setTab(value)}
        />
      </div>
      {tab === "method" ? <Method /> : <SeasonRules />}
    </SettingsSection>
  );
});

const Method = observer(function Method() {
  const { qiangRuoType } = locator.get(SettingController).config;
  return (
    <>
      <SettingsCard>
        <SettingChoice
          setting="qiangRuoType"
          label={text("强弱算法")}
          options={[
            [1, text("学术派")],
            [2, text("旺衰派")],
            [3, text("盲派")],
          ]}
          route="/QiangruoAlgorithmPage"
        />
      </SettingsCard>
      {qiangRuoType === 1 && (
        <>
          <ScoreTable />
          <ScoreBands />
        </>
      )}
      {qiangRuoType === 2 && <FactorLinks />}
      {qiangRuoType !== 1 && <Explanations method={qiangRuoType} />}
    </>
  );
});
