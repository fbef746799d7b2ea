/*
 * Shows the server's reading of the current chart as five swipeable pages under tabs. Everything
 * about loading comes from the moment's Inquiry; the card itself keeps just the tab in sight. A
 * failure puts a retry in place of the pages, and a spinner joins them when the answer is overdue.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { TabPager } from "#app/widgets/frame/TabPager.tsx";
import { HtmlView } from "#app/widgets/HtmlView.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import { useSize } from "#app/widgets/useSize.ts";
import type { ShownMoment } from "./ShownMoment.ts";
import styles from "./TaiyiReadingCard.module.css";

/**
 * The order matters: the title at index 2 heads the section at index 2 of the answer. They are
 * translated at each render.
 */
const TITLES = [text("基础盘局"), text("太乙秘书"), text("卦法推演"), text("运数解析"), text("行限推论")];

/** What there is to say of the chart, on five pages. While another chart is being read, the last texts stay, dimmed. */
export const TaiyiReadingCard = observer(function TaiyiReadingCard({ moment }: { moment: ShownMoment }) {
  // Kept here and not in Pages, which is taken away on a failure, so the same tab is in sight
  // after a retry.
  const [tab, setTab] = useState(0);
  const { isLoading, isOverdue, hasFailed, told, load } = moment.reading;
  return (
    <section className={styles.card} data-key="taiyiInterpretationCard">
      <h2>{t("解读与古籍")}</h2>
      <div className={styles.tabs}>
        <PillTabs titles={TITLES.map((title) => t(title))} index={tab} onChanged={setTab} />
      </div>
      <div className={styles.reading} aria-busy={isLoading}>
        {hasFailed ? (
          <RetryWidget onRetry={load} />
        ) : (
          <Pages texts={told?.[0]?.answer.sections} tab={tab} onChanged={setTab} />
        )}
        {isOverdue && <Spinner size={20} />}
      </div>
    </section>
  );
});

interface PagesProps {
  /** Missing until the first ones are there. */
  texts: readonly string[] | undefined;
  tab: number;
  onChanged: (tab: number) => void;
}

/** As high as the page in sight. */
const Pages = observer(function Pages({ texts, tab, onChanged }: PagesProps) {
  // The ref is given to the page of the current tab alone, so the height measured is that page's
  // and changes with the tab. A page stays blank while there are no texts at all; once they are
  // there, an empty section says that it has nothing to tell.
  const [shown, { height }] = useSize();
  return (
    <div className={styles.pages} style={{ height }}>
      <TabPager index={tab} onChanged={onChanged}>
        {TITLES.map((title, place) => (
          <div key={title} ref={place === tab ? shown : null} className={styles.page}>
            {texts?.[place] ? <HtmlView html={texts[place]} /> : texts && t("暂无解读内容")}
          </div>
        ))}
      </TabPager>
    </div>
  );
});
