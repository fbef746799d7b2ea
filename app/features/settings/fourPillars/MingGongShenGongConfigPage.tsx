import { observer } from "mobx-react-lite";
import { showLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { ChoiceRow } from "#app/widgets/choices/ChoiceRow.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { SUN_PALACES } from "#engines/bazi/index.ts";
import styles from "./MingGongShenGongConfigPage.module.css";

/** How the month that places the palaces of life and body is found. */
export const MingGongShenGongConfigPage = observer(function MingGongShenGongConfigPage() {
  return (
    <PageScaffold title={t("命宫身宫")}>
      <SettingsSection>
        <Methods setting="mingGong" title={text("命宫算法")} />
        <Methods setting="shenGong" title={text("身宫算法")} />
      </SettingsSection>
    </PageScaffold>
  );
});

const methods = [
  { code: 1, name: text("本月基准"), description: text("直接使用月令") },
  { code: 2, name: text("中气调整"), description: text("如雨水中气是正月的中点，过雨水节气后按二月") },
  { code: 3, name: text("星象校准"), description: text("根据太阳在星空中的实际位置校准") },
] as const;

const Methods = observer(function Methods({ setting, title }: { setting: "mingGong" | "shenGong"; title: string }) {
  const settings = locator.get(SettingController);
  return (
    <SettingsCard title={title}>
      {methods.map(({ code, name, description }) => (
        <div key={code} className={styles.method}>
          <ChoiceRow
            name={`${setting}-${code}`}
            isChosen={settings.config[setting] === code}
            onTap={() => settings.updateField({ [setting]: code })}
          >
            <b>{t(name)}</b>
            <small>{t(description)}</small>
          </ChoiceRow>
          {code === 3 && (
            <button type="button" className={styles.help} aria-label={t("星宫校准")} onClick={explainSunPalaces}>
              <Icon name="info" size={18} />
            </button>
          )}
        </div>
      ))}
    </SettingsCard>
  );
});

function explainSunPalaces() {
  const sentences = SUN_PALACES.map((month) =>
    t("@month太阳在@palace宫，@term后第@days天进入@nextPalace宫，以@nextMonth安命。", {
      ...month,
      month: tWords(month.month),
      term: t(month.term),
      nextMonth: tWords(month.nextMonth),
    }),
  );
  const heading = t("根据太阳在星空中的实际位置校准，说明如下：");
  const html = `<h3>${heading}</h3>${sentences.map((sentence) => `<p>${sentence}</p>`).join("")}`;
  void showLearnTipDialog(t("星宫校准"), html);
}
