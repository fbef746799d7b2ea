import { beforeEach, expect, test } from "vitest";
import { IosSystemIntegration } from "#app/core/native/IosSystemIntegration.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { InfoApi } from "./InfoApi.ts";

let device: FakePlatform;
let indexed: unknown[];
beforeEach(async () => {
  indexed = [];
  const invoke = async (_channel: string, method: string, args?: object) => void indexed.push([method, args]);
  const list = {
    paged: false,
    selfList: [{ id: 1, name: "张三" }],
    groups: [{ firstPinyin: "L", archiveVoList: [{ id: "2", name: "李四" }] }],
  };
  device = fakePlatform({ nativeHost: { invoke }, http: fakeHttp({ "/member/archive/searchV2": list }) });
  setPlatform(device);
  IosSystemIntegration.enabled = true;
  await IosSystemIntegration.updateSession(true);
  indexed = [];
});

test("an id cannot leave its place in the path", async () => {
  await InfoApi.getArchiveById("1/../../logout?x=");
  expect(device.http.sent[0]?.path).toBe("/member/archive/1%2F..%2F..%2Flogout%3Fx%3D");
});

test("what names no record is not sent", async () => {
  expect(await InfoApi.dateKeywords("abc", "2024-05-01")).toEqual({ code: -1, success: false, msg: "档案ID无效" });
  expect(device.http.sent).toHaveLength(0);
  await InfoApi.keywordDates("009007199254740993", ["财", "官"], "2024-05", 1);
  expect(device.http.sent[0]?.query).toMatchObject({ archiveId: "9007199254740993", keyword: ["财", "官"] });
});

test("fields that are empty are not sent", async () => {
  await InfoApi.discoveryOverview("", "");
  await InfoApi.discoveryOverview("7", "");
  expect(device.http.sent.map(({ query }) => Object.keys(query))).toEqual([["_ts"], ["archiveId"]]);
});

test("a search for everything replaces the device's own index, any other one adds to it", async () => {
  const archives = [
    { id: "2", name: "李四" },
    { id: "1", name: "张三" },
  ];
  await InfoApi.searchArchiveV2({ isMingRen: 0, pageNum: 1, pageSize: 100 });
  await InfoApi.searchArchiveV2({ isMingRen: 0, name: "张" });
  await InfoApi.searchArchiveV2({ isMingRen: 1 });
  expect(indexed).toEqual([
    ["indexArchives", { archives, replace: true }],
    ["indexArchives", { archives, replace: false }],
  ]);
});

test("an answer from before a change of session stays out of the index", async () => {
  const search = InfoApi.searchArchiveV2({ isMingRen: 0 });
  await IosSystemIntegration.updateSession(true);
  indexed = [];
  await search;
  expect(indexed).toEqual([]);
});
