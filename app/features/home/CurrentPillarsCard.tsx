import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getColorMaps } from "#app/core/theme/elementColors.ts";
import { LocationRow } from "#app/records/location/LocationRow.tsx";
import styles from "./CurrentPillarsCard.module.css";
import type { IndexPageState } from "./IndexPageState.ts";

/** The pillars of this minute, and the button that charts it. */
export const CurrentPillarsCard = observer(function CurrentPillarsCard({ page }: { page: IndexPageState }) {
  const { sizhu } = page.pillars;
  if (!sizhu?.solarDate) return null;
  return (
    <section className={styles.card}>
      {page.usesSolarTime && <LocationRow location={page.location} label={t("根据定位即时排盘")} />}
      <div className={styles.now}>
        <div className={styles.dates}>
          <span>{tWords(sizhu.ganZhiTime)}</span>
          <span>{tWords(sizhu.shiChen)}</span>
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
