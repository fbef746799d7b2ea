/*
 * Shows the double hours as buttons marked lucky or not, then the lists and the folklore of the
 * chosen one. A tap goes to page.selectHour, which moves the page's moment; the snapshot follows,
 * and with it the pressed button and the texts.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { DiscoverDetailPageState } from "./DiscoverDetailPageState.ts";
import { DiscoverDetailYiJiBlock } from "./DiscoverDetailYiJiBlock.tsx";
import { Folklore } from "./Folklore.tsx";
import styles from "./HourSection.module.css";

/** The twelve double hours, and what is said of the chosen one. */
export const HourSection = observer(function HourSection({ page }: { page: DiscoverDetailPageState }) {
  // The position in hourFortunes is the hour's index: the button at 2 leads to 03:00. Buttons are
  // keyed by the second character of the name, which must therefore differ between hours.
  const { hourFortunes, selectedHourIndex } = page.snapshot;
  return (
    <section className={styles.card}>
      <h2>{t("时辰吉凶")}</h2>
      <div className={styles.hours}>
        {hourFortunes.map(({ name, isLucky }, index) => (
          <button
            key={name.charAt(1)}
            type="button"
            aria-pressed={index === selectedHourIndex}
            onClick={() => page.selectHour(index)}
          >
            <span className={styles.luck} data-lucky={isLucky}>
              {isLucky ? t("吉") : t("凶")}
            </span>
            <span className={styles.name}>{name}</span>
          </button>
        ))}
      </div>
      <DiscoverDetailYiJiBlock yiJi={hourFortunes[selectedHourIndex]} />
      <Folklore page={page} />
    </section>
  );
});
