import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import type { WeatherDailyModel } from "#contract/energy.ts";
import { testServer } from "../testServer.ts";

/** What the weather service answers; nothing at all without it. */
let answer: string | undefined;
let asked: URLSearchParams[] = [];
const service = createServer((request, response) => {
  asked.push(new URL(request.url ?? "", "http://service").searchParams);
  if (answer !== undefined) response.end(answer);
}).listen(0, "127.0.0.1");
await new Promise((listening) => service.once("listening", listening));

const { port } = service.address() as AddressInfo;
const server = await testServer({ weatherUrl: `http://127.0.0.1:${port}/v1/forecast?apikey=secret` });
server.clock.now = Date.parse("2026-06-19T08:00:00+08:00");
const member = await server.member("13800000001");
afterAll(async () => {
  service.closeAllConnections();
  service.close();
  await server.close();
});

const forecast = (code: number | null, most: number | null, least: number | null) =>
  JSON.stringify({ daily: { weather_code: [code], temperature_2m_max: [most], temperature_2m_min: [least] } });
const weather = (cityCode = "440305", date = "2026-06-19") =>
  member<WeatherDailyModel | null>(`/location/weather/now?cityCode=${cityCode}&date=${date}`);

beforeEach(() => {
  asked = [];
  server.clock.now += 3_600_000;
});

test("the service is asked about a place, and once in an hour", async () => {
  answer = forecast(61, 31, 20);
  const told = await Promise.all([weather(), weather()]);
  expect(told.map(({ data }) => data)).toEqual(Array(2).fill({ textDay: "小雨", tempMax: 31, tempMin: 20 }));
  expect(asked.map((query) => Object.fromEntries(query))).toEqual([
    {
      ...{ apikey: "secret", latitude: "22.54", longitude: "113.94", timezone: "auto" },
      daily: "weather_code,temperature_2m_max,temperature_2m_min",
      ...{ start_date: "2026-06-19", end_date: "2026-06-19" },
    },
  ]);
  server.clock.now += 3_600_000;
  answer = forecast(null, null, -2.5);
  expect((await weather()).data).toEqual({ textDay: "", tempMin: -2.5 });
});

test.each([
  ["an error", '{"error":true,"reason":"out of range"}'],
  ["another page", "<html>"],
  ["nothing", undefined],
])("the answer %s is none, and is not kept", async (_, told) => {
  const patience = AbortSignal.timeout;
  const shorter = vi.spyOn(AbortSignal, "timeout").mockImplementation((time) => patience(time / 30));
  answer = told;
  expect(await weather()).toMatchObject({ success: false, data: null });
  shorter.mockRestore();
  answer = forecast(0, 30, 20);
  expect((await weather()).data?.textDay).toBe("晴");
});

test.each([
  ["with good answers", forecast(0, 30, 20)],
  ["with errors", "{}"],
])("one member cannot use up the weather of all %s", async (_, told) => {
  answer = told;
  const days = Array.from({ length: 60 }, (_, ago) => new Date(Date.UTC(2026, 5, 19 - ago)).toISOString().slice(0, 10));
  for (const place of ["440305", "110101"]) await Promise.all(days.map((day) => weather(place, day)));
  expect(asked).toHaveLength(100);
  answer = forecast(0, 30, 20);
  expect((await weather("310101")).success).toBe(false);
  const other = await server.member("13800000002");
  expect((await other("/location/weather/now?cityCode=310101&date=2026-06-19")).success).toBe(true);
});

test("a place without a position and a day far away have no weather, and nobody asks for it", async () => {
  for (const date of ["1990-01-01", "2026-08-01"]) expect((await weather("440305", date)).success).toBe(false);
  for (const code of ["440000", "1", "999999999"]) expect((await weather(code)).success).toBe(false);
  expect(asked).toEqual([]);
});
