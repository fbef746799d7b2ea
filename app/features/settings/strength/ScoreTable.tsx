import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { showNumberInputDialog } from "#app/widgets/dialogs/showNumberInputDialog.tsx";
import { chooseSetting } from "#app/widgets/settings/chooseSetting.ts";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { HIGHEST_SCORE } from "#contract/settings/Setting.ts";
import styles from "./ScoreTable.module.css";

type ScoreKey = `${"nian" | "yue" | "shi"}GanScore` | `${"nian" | "yue" | "ri" | "shi"}ZhiScore`;

/** The day's own stem is what the others are weighed for. */
const stems: readonly (readonly [string, ScoreKey?])[] = [
  [text("年干"), "nianGanScore"],
  [text("月干"), "yueGanScore"],
  [text("日元")],
  [text("时干"), "shiGanScore"],
];
const branches: readonly (readonly [string, ScoreKey])[] = [
  [text("年支"), "nianZhiScore"],
  [text("月支"), "yueZhiScore"],
  [text("日支"), "riZhiScore"],
  [text("时支"), "shiZhiScore"],
];

/** 宫位分值: what each place of the chart weighs. */
export const ScoreTable = observer(function ScoreTable() {
  return (
    <SettingsCard title={text("宫位分值")}>
      <div className={styles.table}>
        {stems.map(([name, key]) => (
          <Score key={name} name={name} setting={key} />
        ))}
        {[...stems, ...branches].map(([name]) => (
          <span key={name} className={styles.name}>
            {t(name)}
          </span>
        ))}
        {branches.map(([name, key]) => (
          <Score key={name} name={name} setting={key} />
        ))}
      </div>
    </SettingsCard>
  );
});

const Score = observer(function Score({ name, setting }: { name: string; setting: ScoreKey | undefined }) {
  if (!setting) return <span className={styles.name} />;
  const score = locator.get(SettingController).config[setting];
  const edit = async () => {
    const chosen = await showNumberInputDialog({
      title: t("修改分数"),
      label: t("分数"),
      hint: t("请输入分数"),
      initialText: String(score),
      errorText: t("请输入有效的分数"),
      validator: (value) => value <= HIGHEST_SCORE,
    });
    if (chosen !== undefined) await chooseSetting(setting, chosen);
  };
  return (
    <button
      type="button"
      className={styles.score}
      data-key={setting}
      aria-label={t("@name@score分，编辑", { name: t(name), score })}
      onClick={edit}
    >
      {t("@score分", { score })}
      <small>{t("编辑")}</small>
    </button>
  );
});
