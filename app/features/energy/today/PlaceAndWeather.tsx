import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import type { EnergyPageState } from "../EnergyPageState.ts";
import { weatherText } from "../weatherText.ts";
import styles from "./PlaceAndWeather.module.css";
import { WeatherIcon } from "./WeatherIcon.tsx";

/** The date by the lunar calendar and its pillars, and what the sky does at the user's place, which no picture tells. */
export const PlaceAndWeather = observer(function PlaceAndWeather({ page }: { page: EnergyPageState }) {
  const isInPicture = useContext(InPicture);
  const { weather } = page;
  const day = SolarDay.fromDayNumber(page.day);
  const lunarDay = day.getLunarDay();
  const pillars = SixtyCycleDay.fromSolarDay(day);
  return (
    <div className={styles.row}>
      <div className={styles.date}>
        <FitText align="left">
          <b>{t(lunarDay.getLunarMonth().getName()) + t(lunarDay.getName())}</b>
        </FitText>
        <FitText align="left">
          {t("@year年 @month月 @day日", {
            year: String(pillars.getYear()),
            month: String(pillars.getMonth()),
            day: String(pillars.getSixtyCycle()),
          })}
        </FitText>
      </div>
      <div className={styles.sky}>
        <span className={styles.weather}>
          {weather.told ? weatherText(weather.told) : !isInPicture && t("未知")}
          {weather.told && <WeatherIcon weather={weather.told.textDay} />}
        </span>
        {!isInPicture && (
          <span className={styles.place}>
            <button type="button" className={styles.name} onClick={() => void weather.choose()}>
              {weather.place ?? t("选择地点")}
            </button>
            <button type="button" className={styles.locate} onClick={() => void weather.locate()}>
              {t("重新定位")}
            </button>
          </span>
        )}
        {weather.told && <Source isLink={!isInPicture} />}
      </div>
    </div>
  );
});

/** The licence of the data wants it named wherever they stand. */
const Source = observer(function Source({ isLink }: { isLink: boolean }) {
  const name = t("天气：@source", { source: "Open-Meteo.com" });
  if (!isLink) return <small className={styles.source}>{name}</small>;
  return (
    <a className={styles.source} href="https://open-meteo.com/" target="_blank" rel="noopener noreferrer">
      {name}
    </a>
  );
});
