import { afterAll, expect, test } from "vitest";
import type { MdhmResponse } from "#contract/analysis.ts";
import type { ArchiveList } from "#contract/archiveList.ts";
import type { TodayEnergyModel } from "#contract/energy.ts";
import type { Message } from "#contract/message.ts";
import { testServer } from "./testServer.ts";

const server = await testServer();
afterAll(() => server.close());
server.clock.now = Date.parse("2027-01-21T00:10+08:00");
const member = await server.member("13800000001");
const save = async (record: object) => (await member<string>("/member/archive/save", record)).data;
const wednesday = await save({ name: "周三", birthTime: "1990-01-20 10:30", tagId: "0" });
await save({ name: "周四", birthTime: "1991-01-21 10:30" });

test.each([
  ["Vancouver", { zone: "-420" }, ["周三"], "1/20 09:00", "2027-01-20 09:10:00", true],
  ["Beijing", { zone: "480" }, ["周四"], "1/21 23:00", "2027-01-21 00:10:00", false],
  ["nowhere", { zone: "noon" }, ["周四"], "1/21 23:00", "2027-01-21 00:10:00", false],
  ["an app that does not tell", {}, ["周四"], "1/21 23:00", "2027-01-21 00:10:00", false],
])("today and now are those on the clocks of %s", async (_, headers, born, present, welcomed, hasHours) => {
  const ask = await server.member("13800000001", headers);
  const { groups } = (await ask<ArchiveList>("/member/archive/searchV2", { pageNum: 1, pageSize: 100 })).data;
  const birthdays = groups.find(({ firstPinyin }) => firstPinyin === "birthday")?.archiveVoList ?? [];
  expect(birthdays.map(({ name }) => name)).toEqual(born);

  const flow = `/member/archive/getMdhm/${wednesday}?check=1&daYunIndex=4&yearIndex=2`;
  const { liuRiList, liuShiList } = (await ask<MdhmResponse>(flow)).data;
  const selected = [liuRiList, liuShiList].map((items) => items.find(({ check }) => check === 1)?.dateTime);
  expect(selected.join(" ")).toBe(present);

  const [welcome] = (await ask<Message[]>("/sys/message/list")).data;
  expect(welcome?.createTime).toBe(welcomed);

  // There is no hour left to choose on a day that is over.
  const { timeBlessing } = (await ask<TodayEnergyModel>("/member/discovery/todayEnergy?date=2027-01-20")).data;
  expect(timeBlessing.content.includes("最顺手的时段是未时")).toBe(hasHours);
});
