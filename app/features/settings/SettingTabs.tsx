import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { SettingPageState } from "./SettingPageState.ts";
import styles from "./SettingTabs.module.css";

/** The tabs of a chart system. They share the width, and scroll when it is too small. */
export const SettingTabs = observer(function SettingTabs({ page }: { page: SettingPageState }) {
  const { navigation, places, tabIndex } = page;
  const bar = useRef<HTMLDivElement>(null);
  useEffect(() => {
    bar.current?.children[tabIndex]?.scrollIntoView({ inline: "center", block: "nearest" });
  }, [tabIndex]);
  return (
    <div className={styles.strip}>
      <div ref={bar} key={navigation} role="tablist" className={styles.bar} data-equal={navigation !== "bazi"}>
        {places.map(({ section }, index) => (
          <button
            key={section.title}
            type="button"
            role="tab"
            className={styles.tab}
            aria-selected={index === tabIndex}
            onClick={() => page.selectTab(index)}
          >
            <span>{t(section.title)}</span>
          </button>
        ))}
      </div>
    </div>
  );
});
