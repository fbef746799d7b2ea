import { expect, test } from "vitest";
import { placeOfRegeo } from "./placeOfRegeo.ts";

const found = (addressComponent: object) => placeOfRegeo({ regeocode: { addressComponent } });

test("reads the answer of a map service too", () => {
  expect(
    found({
      country: "中国",
      province: "浙江省",
      city: "杭州市",
      district: "西湖区",
      citycode: "0571",
      adcode: "330106",
    }),
  ).toEqual({
    address: "浙江省_杭州市_西湖区",
    countryType: 1,
    countryCode: "100000",
    provCode: "",
    cityCode: "0571",
    areaCode: "330106",
  });
  expect(found({ country: "日本", city: "东京", countrycode: "939200", citycode: "939201" })).toMatchObject({
    address: "日本_东京",
    countryType: 2,
    provCode: "939201",
    cityCode: "",
  });
});

test.each([
  undefined,
  null,
  [],
  "杭州",
  {},
  { birthAddress: "" },
  { regeocode: { addressComponent: { country: [] } } },
])("finds no place in %j", (data) => {
  expect(placeOfRegeo(data)).toBeUndefined();
});
