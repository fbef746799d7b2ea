import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { PINNED } from "../azItems.ts";
import styles from "./Heading.module.css";

const reminders: Readonly<Record<string, string>> = {
  birthday: text("今日生日"),
  suiYun: text("岁运并临"),
  daYun: text("大运变化"),
};

/** What the births below it have in common. */
export const Heading = observer(function Heading({ tag }: { tag: string }) {
  const reminder = reminders[tag];
  return reminder ? (
    <h3 className={styles.reminder} data-kind={tag}>
      {t(reminder)}
    </h3>
  ) : (
    <h3 className={styles.letter}>{tag === PINNED ? t("置顶") : tag}</h3>
  );
});
