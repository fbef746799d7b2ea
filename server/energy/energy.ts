import { Hono } from "hono";
import { DayFortuneRequest, WeatherRequest } from "#contract/almanacRequests.ts";
import type { MonthlyEnergyModel, TodayEnergyModel, WeatherDailyModel, WeeklyEnergyModel } from "#contract/energy.ts";
import { dateText } from "#engines/localTime/index.ts";
import { member } from "../account/sessions.ts";
import { whoseDays } from "../almanac/whoseDays.ts";
import { ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import { dayAt } from "../readings/moments.ts";
import { placeOfCode } from "../records/places.ts";
import type { Env } from "../Services.ts";
import { dayEnergy } from "./dayEnergy.ts";
import { monthEnergy } from "./monthEnergy.ts";
import { weekEnergy } from "./weekEnergy.ts";

/** Days around the present one of which a weather service can tell. */
const FORECAST = { before: 90, after: 16 };

/** What a day, its week and its month hold for a birth. Without a record there is nothing to tell. */
export const energy = new Hono<Env>()
  .get("/member/discovery/todayEnergy", member, input(DayFortuneRequest), async (c) => {
    const { archiveId, date = dayAt(c.var.now() + c.var.ahead) } = c.var.input;
    const person = await whoseDays(c.var, archiveId);
    return ok<TodayEnergyModel>(c, person && dayEnergy(date, person, c.var.script, c.var.now() + c.var.ahead));
  })
  .get("/member/discovery/weeklyEnergy", member, input(DayFortuneRequest), async (c) => {
    const { archiveId, date = dayAt(c.var.now() + c.var.ahead) } = c.var.input;
    const person = await whoseDays(c.var, archiveId);
    return ok<WeeklyEnergyModel>(c, person && weekEnergy(date, person, c.var.script));
  })
  .get("/member/discovery/monthlyEnergy", member, input(DayFortuneRequest), async (c) => {
    const { archiveId, date = dayAt(c.var.now() + c.var.ahead) } = c.var.input;
    const person = await whoseDays(c.var, archiveId);
    return ok<MonthlyEnergyModel>(c, person && monthEnergy(date, person, c.var.script));
  })
  // A question of its own, so that no day waits for the weather.
  .get("/location/weather/now", member, input(WeatherRequest), async (c) => {
    const { cityCode, date } = c.var.input;
    const { latitude, longitude } = placeOfCode(cityCode);
    if (latitude === undefined || longitude === undefined) return refuse(c, "此地没有天气信息");
    const ahead = date - dayAt(c.var.now());
    if (ahead > FORECAST.after || ahead < -FORECAST.before) return refuse(c, "这一天没有天气信息");
    const weather = await c.var.weather?.at(c.var.member, latitude, longitude, dateText(date)).catch(() => undefined);
    return weather ? ok<WeatherDailyModel>(c, weather) : refuse(c, "暂时没有天气信息");
  });
