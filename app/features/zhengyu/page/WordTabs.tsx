import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { TabPager } from "#app/widgets/frame/TabPager.tsx";
import { tabsOf } from "../tabs/tabs.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./WordTabs.module.css";

/** What stands on the wheel, in words. */
export const WordTabs = observer(function WordTabs({ tab }: { tab: ZhengyuTabState }) {
  const tabs = tabsOf(tab);
  const choose = (index: number) => {
    tab.tabIndex = index;
  };
  return (
    <section className={styles.card}>
      <div className={styles.titles}>
        <PillTabs isEqual titles={tabs.map(({ title }) => t(title))} index={tab.tabIndex} onChanged={choose} />
      </div>
      <TabPager hasNaturalHeight index={tab.tabIndex} onChanged={choose}>
        {tabs.map(({ title, View }) => (
          <View key={title} tab={tab} />
        ))}
      </TabPager>
    </section>
  );
});
