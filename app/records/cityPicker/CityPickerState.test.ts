import { readFileSync } from "node:fs";
import { beforeEach, expect, test } from "vitest";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { CityPickerState } from "./CityPickerState.ts";
import type { KnownPlace } from "./findPlace.ts";
import { readPlaces } from "./places.ts";

const listIn = (file: string) => readPlaces(JSON.parse(readFileSync(`assets/data/${file}.json`, "utf8")).data);
const places = { 1: listIn("city"), 2: listIn("overseas") };
const otherScript = { 1: listIn("city_traditional"), 2: listIn("overseas_traditional") };
const open = (known: KnownPlace = {}) => new CityPickerState(places, known, otherScript);

let device: FakePlatform;
beforeEach(() => {
  device = fakePlatform();
  setPlatform(device);
});

const hangzhou = { countryCode: "100000", provCode: "330000", cityCode: "330100", areaCode: "330106" };

test.each<[string, KnownPlace, string]>([
  ["nothing", {}, "未知省_未知市_北京时间"],
  ["its codes", hangzhou, "浙江省_杭州市_西湖区"],
  [
    "codes that are gone, and an address",
    { ...hangzhou, provCode: "1", initialAddress: "广东_深圳_南山" },
    "广东省_深圳市_南山区",
  ],
  [
    "a city without districts",
    { countryCode: "100000", provCode: "440000", cityCode: "441900", areaCode: "441900" },
    "广东省_东莞市_东莞市",
  ],
  ["a country whose name begins another one", { initialAddress: "印度_孟买" }, "印度_孟买"],
  ["an address of one part", { initialAddress: "浙江省" }, "未知省_未知市_北京时间"],
])("the wheels begin at the place known by %s", (_, known, address) => {
  expect(open(known).result?.address).toBe(address);
});

test("a place abroad is its country and its region", () => {
  const { result } = open({ initialAddress: "日本_东京" });
  expect(result).toEqual({
    address: "日本_东京",
    countryType: 2,
    countryCode: "939200",
    provCode: "939201",
    cityCode: "",
    areaCode: "",
  });
  expect(open(result).result).toEqual(result);
});

test("the lower wheels follow a moment later, but what is confirmed at once is right", async () => {
  const picker = open(hangzhou);
  const guangdong = places[1].findIndex(({ label }) => label === "广东省");
  picker.turn(0, guangdong);
  expect(picker.result?.address).toBe("广东省_广州市_荔湾区");
  expect(picker.wheels[1]).toContain("杭州市");
  expect(picker.positions[1]).toBeGreaterThanOrEqual(0);
  // A wheel that still shows the old province chooses nothing in the new one.
  picker.turn(1, 3);
  expect(picker.result?.address).toBe("广东省_广州市_荔湾区");
  picker.turn(1, 2);
  await device.clock.advance(300);
  expect(picker.wheels[2]).toContain("南山区");
});

test("China and abroad keep a place each", () => {
  const picker = open(hangzhou);
  picker.showCountry(2);
  picker.turn(0, 5);
  picker.showCountry(1);
  expect(picker.result?.address).toBe("浙江省_杭州市_西湖区");
});

test("a search finds every level in the order of the lists, and never the unknown place", async () => {
  const picker = open();
  const search = async (typed: string) => {
    picker.type(typed);
    await device.clock.advance(200);
    return picker.found?.places.map(({ address }) => address);
  };
  expect(await search(" 西湖")).toEqual(["浙江省_杭州市_西湖区", "江西省_南昌市_西湖区", "湖北省_武汉市_东西湖区"]);
  expect(await search("东莞")).toEqual(["广东省_东莞市"]);
  expect(await search("吉林")).toEqual(["吉林省", "吉林省_吉林市"]);
  for (const typed of ["杭州西湖", "杭州市西湖区", "浙江杭州西湖区"])
    expect(await search(typed), typed).toEqual(["浙江省_杭州市_西湖区"]);
  expect(await search("北京朝阳")).toEqual(["北京市_北京市_朝阳区"]);
  expect(await search("朝陽縣")).toEqual(["辽宁省_朝阳市_朝阳县"]);
  expect(await search("臺北")).toEqual(["台湾省_台北市"]);
  picker.showCountry(2);
  for (const typed of ["悉尼", "雪梨"]) expect(await search(typed), typed).toEqual(["澳大利亚_悉尼"]);
  for (const typed of ["紐西蘭", "新西蘭"]) expect(await search(typed), typed).toEqual(["新西兰"]);
  picker.showCountry(1);
  expect(await search("北京时间")).toEqual([]);
  expect(await search("  ")).toBeUndefined();

  await search("杭州");
  picker.choose(picker.found?.places[0] ?? expect.fail());
  expect([picker.typed, picker.found, picker.result?.address]).toEqual(["", undefined, "浙江省_杭州市_上城区"]);
  picker.showCountry(2);
  await search("日本");
  picker.choose(picker.found?.places[0] ?? expect.fail());
  expect(picker.result?.address).toBe("日本_东京");
});
