import { dioClient } from "#app/core/http/DioClient.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { MonthlyEnergyModel, TodayEnergyModel, WeatherDailyModel, WeeklyEnergyModel } from "#contract/energy.ts";
import { EXPIRED, type HttpResult } from "#contract/HttpResult.ts";
import type { z } from "#contract/zod.ts";
import { dateText } from "#engines/localTime/index.ts";

/** What each tab of the page shows. */
export interface Energies {
  today: TodayEnergyModel;
  week: WeeklyEnergyModel;
  month: MonthlyEnergyModel;
}
export type Period = keyof Energies;

/** Nobody's energy is told when there is no record, or none any more. */
type EnergyQuestion<Asked extends Period> = Question<Energies[Asked] | null>;

/** What a day or the week or month around it holds for a record, by default the member's own one. */
export function energyIn<Asked extends Period>(period: Asked, archiveId: string, day: number): EnergyQuestion<Asked> {
  const date = dateText(day);
  const asked = { date, ...(archiveId && { archiveId }) };
  return {
    key: [period, archiveId, date].join("|"),
    ask: () => asMember(EnergyApi[period](asked) as Promise<HttpResult<Energies[Asked] | null>>),
  };
}

export const weatherAt = (cityCode: string, day: number): Question<WeatherDailyModel> => {
  const asked = { cityCode, date: dateText(day) };
  return {
    key: `${cityCode}|${asked.date}`,
    ask: () =>
      dioClient.request(false, "/location/weather/now", { data: asked, reads: true, answer: WeatherDailyModel }),
  };
};

interface Asked {
  date: string;
  archiveId?: string;
}

const ask =
  <Answer>(path: string, answer: z.ZodType<Answer>) =>
  (data: Asked) =>
    dioClient.request(false, path, { data, reads: true, answer: answer.nullable() });

const EnergyApi = {
  today: ask("/member/discovery/todayEnergy", TodayEnergyModel),
  week: ask("/member/discovery/weeklyEnergy", WeeklyEnergyModel),
  month: ask("/member/discovery/monthlyEnergy", MonthlyEnergyModel),
};

/** A session that is over for the server is over for the device too; the page then invites to log in. */
async function asMember<Answer>(request: Promise<HttpResult<Answer>>) {
  const auth = locator.get(AuthController);
  const { sessionId } = auth;
  const result = await request;
  if (result.code === EXPIRED && sessionId === auth.sessionId) await auth.expire();
  return result;
}
