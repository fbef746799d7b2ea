import { t } from "#app/core/i18n/t.ts";
import type { WeatherDailyModel } from "#contract/energy.ts";

/** The mean of what is known, in degrees Celsius. */
export function temperatureOf({ tempMax, tempMin }: WeatherDailyModel): number | undefined {
  if (tempMax === undefined || tempMin === undefined) return tempMax ?? tempMin;
  return (tempMax + tempMin) / 2;
}

/** 26° 小雨. Halves are rounded away from zero. */
export function weatherText(weather: WeatherDailyModel): string {
  const temperature = temperatureOf(weather);
  const rounded = temperature === undefined ? "" : `${Math.sign(temperature) * Math.round(Math.abs(temperature))}°`;
  return [rounded, t(weather.textDay)].filter(Boolean).join(" ");
}
