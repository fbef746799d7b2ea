import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { DiscoverCalendarSection } from "#app/charts/almanac/DiscoverCalendarSection.tsx";
import { t } from "#app/core/i18n/t.ts";
import { HtmlView } from "#app/widgets/HtmlView.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";
import styles from "./LiuyaoReadingSection.module.css";
import { type ReadingTab, readingTabs } from "./readingTabs.ts";

const books = (Object.keys(readingTabs) as ReadingTab[]).filter((tab) => tab !== "calendar");

/**
 * What the old books say of the hexagram, one tab for each that says anything, and the days around the cast. A picture
 * names the open one.
 */
export const LiuyaoReadingSection = observer(function LiuyaoReadingSection({ page }: { page: LiuyaoDetailPageState }) {
  const isInPicture = useContext(InPicture);
  const filled = books.filter((tab) => page.detail?.[tab]);
  return (
    <section className={styles.reading} data-key="liuyaoReading">
      <h2>{t("古籍与解读")}</h2>
      <div className={styles.tabs} role="tablist">
        <div className={styles.books}>
          {(isInPicture ? [page.readingTab] : filled).map((tab) => (
            <Tab key={tab} tab={tab} page={page} />
          ))}
        </div>
        {!isInPicture && <Tab tab="calendar" page={page} />}
      </div>
      <Reading page={page} />
    </section>
  );
});

const Reading = observer(function Reading({ page: { readingTab, detail, calendar } }: { page: LiuyaoDetailPageState }) {
  if (readingTab !== "calendar" && detail?.[readingTab])
    return <HtmlView className={styles.text} html={detail[readingTab]} />;
  if (readingTab === "calendar" && calendar)
    return (
      <div className={styles.calendar}>
        <DiscoverCalendarSection calendar={calendar.state} />
      </div>
    );
  return <p className={styles.text}>{t("暂无内容")}</p>;
});

const Tab = observer(function Tab({ tab, page }: { tab: ReadingTab; page: LiuyaoDetailPageState }) {
  return (
    <button
      type="button"
      role="tab"
      aria-selected={tab === page.readingTab}
      data-key={`liuyaoReadingTab-${tab}`}
      onClick={({ currentTarget }) => {
        page.chooseReading(tab);
        currentTarget.scrollIntoView({ behavior: "smooth", inline: "center", block: "nearest" });
      }}
    >
      {t(readingTabs[tab])}
    </button>
  );
});
