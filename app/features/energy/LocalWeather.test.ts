import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { placeStore } from "#app/records/location/placeStore.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { LocalWeather } from "./LocalWeather.ts";

test.each([
  ["广东省_深圳市_南山区", ["440000", "440300", "440305"], ["深圳市南山区", "晴"]],
  ["未知省_未知市_北京时间", ["101000", "101100", "101101"], [undefined, undefined]],
] as const)("the weather of %s", async (address, [provCode, cityCode, areaCode], told) => {
  const { auth, device } = await testAccount({ "/location/weather/now": { textDay: "晴" } });
  await auth.login("S");
  const codes = { countryCode: "100000", provCode, cityCode, areaCode };
  await placeStore("energy_").write({ address, countryType: 1, ...codes }, "", true);
  const weather = new LocalWeather(() => toDayNumber(2026, 6, 19));
  await device.clock.advance(50);
  expect([weather.place, weather.told?.textDay]).toEqual(told);
  weather.dispose();
});
