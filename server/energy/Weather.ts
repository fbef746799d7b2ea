import { WeatherDailyModel } from "#contract/energy.ts";
import { z } from "#contract/zod.ts";

/** What the weather service calls a day, by its codes. */
const NAMES = new Map(
  Object.entries({
    晴: [0, 1],
    多云: [2],
    阴: [3],
    雾: [45, 48],
    毛毛雨: [51, 53, 55],
    冻雨: [56, 57, 66, 67],
    小雨: [61],
    中雨: [63],
    大雨: [65],
    小雪: [71],
    中雪: [73],
    大雪: [75],
    米雪: [77],
    阵雨: [80, 81],
    强阵雨: [82],
    阵雪: [85, 86],
    雷阵雨: [95],
    雷阵雨伴冰雹: [96, 99],
  }).flatMap(([name, codes]) => codes.map((code) => [code, name] as const)),
);

const first = z.tuple([z.number().nullable()], z.unknown()).transform(([value]) => value ?? undefined);
const Forecast = z.object({
  daily: z.object({ weather_code: first, temperature_2m_max: first, temperature_2m_min: first }),
});

const PATIENCE = 3000;
const HOUR = 3_600_000;
/** So much can one member ask for in an hour: the service answers only so often a day, and is there for all. */
const MOST = 100;

/** Asks a weather service about places, never about people. A good answer is kept for an hour. */
export class Weather {
  private readonly known = new Map<string, { answer: Promise<WeatherDailyModel>; until: number }>();
  /** How often the service was asked for each member, also in vain, in the hour that is running. */
  private readonly asked = new Map<number, number>();
  private hour = 0;

  constructor(
    /** With what the service wants beside the question, such as a key. */
    private readonly address: string,
    private readonly now: () => number,
  ) {}

  /** Fails when the service does not tell, or the member has asked too much. */
  async at(member: number, latitude: number, longitude: number, date: string): Promise<WeatherDailyModel> {
    const question = new URL(this.address);
    const asked = {
      latitude: latitude.toFixed(2),
      longitude: longitude.toFixed(2),
      daily: "weather_code,temperature_2m_max,temperature_2m_min",
      timezone: "auto",
      start_date: date,
      end_date: date,
    };
    for (const [name, value] of Object.entries(asked)) question.searchParams.set(name, value);
    const key = question.search;
    this.forgetOld();
    const known = this.known.get(key) ?? this.begin(member, question);
    this.known.set(key, known);
    try {
      return await known.answer;
    } catch (error) {
      this.known.delete(key);
      throw error;
    }
  }

  private begin(member: number, question: URL) {
    const hour = Math.floor(this.now() / HOUR);
    if (hour !== this.hour) this.asked.clear();
    this.hour = hour;
    const times = this.asked.get(member) ?? 0;
    if (times >= MOST) throw new Error("This member has asked for too many days and places.");
    this.asked.set(member, times + 1);
    return { answer: ask(question), until: this.now() + HOUR };
  }

  private forgetOld() {
    for (const [key, { until }] of this.known) if (until <= this.now()) this.known.delete(key);
  }
}

async function ask(question: URL): Promise<WeatherDailyModel> {
  const answer = await fetch(question, { signal: AbortSignal.timeout(PATIENCE) });
  const { daily } = Forecast.parse(await answer.json());
  return WeatherDailyModel.parse({
    textDay: NAMES.get(daily.weather_code ?? -1),
    tempMax: daily.temperature_2m_max,
    tempMin: daily.temperature_2m_min,
  });
}
