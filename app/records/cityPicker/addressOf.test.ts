import { beforeEach, expect, test } from "vitest";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { addressOf } from "./addressOf.ts";
import type { CityPickerResult } from "./CityPickerResult.ts";

const list = (names: readonly string[], codes: readonly string[]): object[] => [
  {
    ...{ label: names[0], value: codes[0] },
    ...(names.length > 1 && { children: list(names.slice(1), codes.slice(1)) }),
  },
];
const codes = ["650000", "650100", "650102"];
const urumqi: CityPickerResult = {
  address: "新疆维吾尔自治区_乌鲁木齐市_天山区",
  countryType: 1,
  countryCode: "100000",
  provCode: "650000",
  cityCode: "650100",
  areaCode: "650102",
};

beforeEach(() => {
  const cities = list(["新疆維吾爾自治區", "烏魯木齊市", "天山區"], codes);
  const app: Partial<AppController> = { language: 2, placeLists: { 2: { cities, overseas: [] } } };
  locator.put(AppController, app as AppController);
});

test("a place is named in the reader's script, and one that no list has as it came", () => {
  expect(addressOf(urumqi)).toBe("新疆維吾爾自治區_烏魯木齊市_天山區");
  expect(addressOf({ ...urumqi, areaCode: "650199", address: "新疆_乌鲁木齐市_某区" })).toBe("新疆_乌鲁木齐市_某区");
});
