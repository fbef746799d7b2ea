import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { HtmlView } from "#app/widgets/HtmlView.tsx";
import type { GujiItem } from "#contract/baseChart.ts";
import styles from "./GujiReferenceWidget.module.css";

/** 智能古籍参考: what old books say of this chart, a book at a time. */
export const GujiReferenceWidget = observer(function GujiReferenceWidget({ books }: { books: readonly GujiItem[] }) {
  const [chosen, choose] = useState("");
  // Another hour may have other books.
  const shown = books.find(({ subTitle }) => subTitle === chosen) ?? books[0];
  if (!shown) return null;
  return (
    <section className={styles.card} data-key="guJi">
      <h3 className={styles.title}>{t("智能古籍参考")}</h3>
      <div className={styles.shelf} role="tablist" aria-label={t("智能古籍参考")}>
        {books.map(({ subTitle: book }) => (
          <button
            key={book}
            type="button"
            role="tab"
            className={styles.book}
            aria-selected={book === shown.subTitle}
            onClick={({ currentTarget }) => {
              choose(book);
              currentTarget.scrollIntoView({ behavior: "smooth", inline: "center", block: "nearest" });
            }}
          >
            <span className={styles.name}>{book}</span>
          </button>
        ))}
      </div>
      <h4 className={styles.heading}>{shown.title}</h4>
      <HtmlView className={styles.text} html={shown.content.join("")} />
    </section>
  );
});
