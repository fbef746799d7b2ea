import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { getColorMaps } from "#app/core/theme/elementColors.ts";
import styles from "./CurrentPillarsCard.module.css";
import type { IndexPageState } from "./IndexPageState.ts";
import { LocationRow } from "./LocationRow.tsx";

/** The pillars of this minute, and the button that charts it. */
export const CurrentPillarsCard = observer(function CurrentPillarsCard({ page }: { page: IndexPageState }) {
  const { sizhu } = page.pillars;
  if (!sizhu?.solarDate) return null;
  return (
    <section className={styles.card}>
      {page.usesSolarTime && <LocationRow location={page.location} />}
      <div className={styles.now}>
        <div className={styles.dates}>
          <span>{translated(sizhu.ganZhiTime)}</span>
          <span>{translated(sizhu.shiChen)}</span>
          <span>{sizhu.solarDate}</span>
          <span>{sizhu.solarTime}</span>
        </div>
        <div className={styles.pillars}>
          <Characters characters={sizhu.tianGan} />
          <Characters characters={sizhu.diZhi} />
        </div>
      </div>
      <button type="button" className={styles.start} data-key="instant" onClick={() => page.startInstant()}>
        {t("即时排盘")}
        <small>{t("一键排八字、紫微、政余、奇门盘")}</small>
      </button>
    </section>
  );
});

const [leap, twelfth, hour] = [text("闰"), text("腊"), text("时")];

/** A date is put together, and only these of its characters have another form: 甲辰年闰腊月初一, 午 时. */
const translated = (date: string) =>
  date.replaceAll(leap, t(leap)).replaceAll(twelfth, t(twelfth)).replaceAll(hour, t(hour));

const Characters = observer(({ characters }: { characters: string }) => (
  <p>
    {getColorMaps(characters).map(({ text: character, color }, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a character is its place in the pillars
      <span key={place} style={{ color }}>
        {character}
      </span>
    ))}
  </p>
));
