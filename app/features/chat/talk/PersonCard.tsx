/*
 * Shows one archive as a card: name and gender, the birth time in its own calendar, and the
 * pillars in colour. An unknown hour touches two places, the number of pillars and the time that
 * knownPart is given, and both have to follow hourUnknown.
 */
import { observer } from "mobx-react-lite";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { type Archive, lunarTimeText } from "#contract/archive.ts";
import { knownPart, pillarNames } from "#contract/birthOf.ts";
import styles from "./PersonCard.module.css";

/** Whom the talk is about. */
export const PersonCard = observer(function PersonCard({ person }: { person: Archive }) {
  const { name, gender, calendarType, birthTime, hourUnknown } = person;
  // The pillars come as year, month, day, hour, so cutting the list after three drops just the
  // hour. With hourUnknown 1 three remain, with 0 or nothing all four.
  const pillars = pillarNames(person).slice(0, hourUnknown ? 3 : 4);
  const isLunar = calendarType === 1;
  // Only a lunar time goes through lunarTimeText; a solar one is shown as it is stored.
  const time = isLunar ? lunarTimeText(birthTime) : birthTime;
  return (
    <section className={styles.card}>
      <div className={styles.who}>
        <h2>
          <span className={styles.name}>{name || t("未命名")}</span>
          <span className={styles.gender}>{gender === 0 ? t("男") : t("女")}</span>
        </h2>
        <p>
          {isLunar ? t("农历") : t("公历")}：{tWords(knownPart({ hourUnknown }, time))}
        </p>
      </div>
      <div className={styles.pillars} role="img" aria-label={pillars.join(" ")}>
        {pillars.map((pillar, place) => (
          <span className={styles.pillar} key={["year", "month", "day", "hour"][place]}>
            <ColoredSigns text={pillar} />
          </span>
        ))}
      </div>
    </section>
  );
});
