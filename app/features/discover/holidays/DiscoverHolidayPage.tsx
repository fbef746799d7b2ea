import { observer } from "mobx-react-lite";
import { useLayoutEffect, useRef } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import type { DiscoverHolidayTab, DiscoverHolidayYearGroup } from "#engines/days/index.ts";
import { DiscoverHolidayItem } from "./DiscoverHolidayItem.tsx";
import styles from "./DiscoverHolidayPage.module.css";
import { DiscoverHolidayPageState } from "./DiscoverHolidayPageState.ts";
import { missingNotice } from "./missingNotice.ts";

const tabs: readonly (readonly [DiscoverHolidayTab, string])[] = [
  ["legal", text("法定假日")],
  ["traditional", text("传统节日")],
  ["modern", text("现代节日")],
  ["solarTerm", text("24节气")],
  ["phenology", text("72候")],
  ["dogDay", text("三伏日")],
];

/** Holidays, festivals, solar terms, pentads and dog days, a list each. */
export const DiscoverHolidayPage = observer(function DiscoverHolidayPage({ date }: { date: string }) {
  const page = usePageState(() => new DiscoverHolidayPageState(date));
  const { tab, groups, lastPassed } = page;
  const list = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    list.current?.querySelector(`[data-date="${lastPassed?.date}"]`)?.scrollIntoView({ block: "start" });
  }, [lastPassed]);

  return (
    <PageScaffold title={t("节假日")} cardDecoration={{ background: "var(--pageBg)" }}>
      <div className={styles.page}>
        <nav className={styles.tabs}>
          {tabs.map(([value, label]) => (
            <button
              key={value}
              type="button"
              aria-pressed={value === tab}
              onClick={({ currentTarget }) => {
                page.select(value);
                currentTarget.scrollIntoView({ behavior: "smooth", block: "nearest", inline: "center" });
              }}
            >
              {t(label)}
            </button>
          ))}
        </nav>
        <div key={tab} ref={list} className={styles.list}>
          {groups.map((group) => (
            <YearGroupCard key={group.year} {...group} />
          ))}
        </div>
      </div>
    </PageScaffold>
  );
});

const YearGroupCard = observer(({ year, items }: DiscoverHolidayYearGroup) => (
  <section className={styles.year}>
    <h2>{year}</h2>
    <ul>
      {items.map((item) => (
        <li key={`${item.date} ${item.name}`} data-date={item.date}>
          <DiscoverHolidayItem {...item} />
        </li>
      ))}
      {items.length === 0 && <li>{missingNotice(year)}</li>}
    </ul>
  </section>
));
