import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import type { SettingPageState } from "./SettingPageState.ts";
import styles from "./SettingTabs.module.css";

/** The tabs of a chart system. */
export const SettingTabs = observer(function SettingTabs({ page }: { page: SettingPageState }) {
  const { navigation, sections, tabIndex } = page;
  return (
    <div className={styles.strip}>
      <PillTabs
        key={navigation}
        titles={sections.map(({ title }) => t(title))}
        index={tabIndex}
        onChanged={(index) => page.selectTab(index)}
        isEqual={navigation !== "bazi"}
      />
    </div>
  );
});
