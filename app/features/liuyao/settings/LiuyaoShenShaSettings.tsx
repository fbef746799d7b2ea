import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { FilterOptionButton } from "#app/widgets/choices/FilterOptionButton.tsx";
import { KnownSettings } from "#app/widgets/settings/KnownSettings.tsx";
import { LIUYAO_SHENSHA } from "#engines/liuyao/index.ts";
import { changeLiuyaoSettings, liuyaoSettings } from "./changeLiuyaoSettings.ts";
import styles from "./LiuyaoShenShaSettings.module.css";

const all = [...LIUYAO_SHENSHA.keys()];

/** Which shensha a cast shows. */
export const LiuyaoShenShaSettings = observer(function LiuyaoShenShaSettings() {
  const { shensha } = liuyaoSettings();
  const toggle = (number: number) =>
    changeLiuyaoSettings({ shensha: all.filter((each) => shensha.includes(each) !== (each === number)) });
  return (
    <KnownSettings>
      <div className={styles.page}>
        <div className={styles.options}>
          {LIUYAO_SHENSHA.map((name, number) => (
            <FilterOptionButton
              key={name}
              label={t(name)}
              fontSize={16}
              selected={shensha.includes(number)}
              onTap={() => toggle(number)}
            />
          ))}
        </div>
        <div className={styles.all}>
          <button type="button" onClick={() => changeLiuyaoSettings({ shensha: all })}>
            {t("全选")}
          </button>
          <button type="button" onClick={() => changeLiuyaoSettings({ shensha: [] })}>
            {t("清空")}
          </button>
        </div>
      </div>
    </KnownSettings>
  );
});
