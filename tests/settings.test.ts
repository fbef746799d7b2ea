import { beforeAll, expect, test } from "vitest";
import type { Setting } from "#contract/settings/Setting.ts";
import { settings as rows } from "#contract/settings/settings.ts";
import { openServerInMemory } from "./openServerInMemory.ts";

let openPhone: Awaited<ReturnType<typeof openServerInMemory>>;
beforeAll(async () => {
  openPhone = await openServerInMemory();
});
const phone = async () => (await openPhone()).settings;

test("every setting can be changed on one phone and is there on the next", async () => {
  const settings = await phone();
  const changes = Object.fromEntries(Object.entries(rows).map(([key, row]) => [key, anotherValue(row)]));
  expect(Object.values(changes)).not.toContain(undefined);
  expect(await settings.updateField(changes, { immediateSave: true })).toBe(true);
  expect((await phone()).config).toEqual(changes);
});

test("a reset reaches every phone, with the circulation that belongs to the mode", async () => {
  const settings = await phone();
  expect(await settings.resetConfig(1)).toBe(true);
  const { config } = await phone();
  expect(config).toEqual(settings.config);
  expect(config).toMatchObject({ wuxingCirculation: 0, showGongWei: 1, sizhuOrder: 1 });
});

/** One that the setting allows and does not begin with. */
const anotherValue = ({ initial, read }: Setting<unknown>) =>
  [
    0,
    1,
    2,
    8,
    "2",
    "10-48",
    "廉破曲阳",
    "贪阴阳机",
    "阳武同阴",
    "巨阳武昌",
    "梁紫府武",
    "破巨阳贪",
    '{"th":0,"zi":{"type":2}}',
    '{"showMonth":1,"hc":0,"左上岁限":1,"enabled":1}',
    "天乙",
  ]
    .map(read)
    .find((value) => value !== undefined && JSON.stringify(value) !== JSON.stringify(initial));
