import { observable } from "mobx";
import { beforeEach, expect, test } from "vitest";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { ArchiveParams } from "#contract/archive.ts";
import { ArchiveFormController } from "./ArchiveFormController.ts";

let device: FakePlatform;
let form: ArchiveFormController;

beforeEach(() => {
  device = fakePlatform();
  setPlatform(device);
  form = new ArchiveFormController();
});

test("a name keeps its first 20 characters, and a rare one stays whole", () => {
  form.updateField({ name: "𠮷".repeat(21) });
  expect(form.params.name).toBe("𠮷".repeat(20));
  form.updateField({ gender: 1 });
  expect(form.params).toMatchObject({ name: "𠮷".repeat(20), gender: 1 });
});

test("the next record is blank but for the choices of time", () => {
  form.setData({ ...form.params, name: "李白", birthTime: "1990-01-30 12:00" }, "1990-01-30 12:00");
  form.setSelf();
  form.updateField({ zhenTaiYangShi: 0, summerTime: 1, qimenZhenTaiYangShi: 0 });
  form.reset();
  expect(form.params).toEqual({ ...ArchiveParams.blank, zhenTaiYangShi: 0, summerTime: 1 });
  expect([form.qimenZhenTaiYangShi, form.displayTime]).toEqual([0, ""]);
});

test("choices that come late or change elsewhere are taken over, and leave alone what was chosen here", () => {
  const settings = observable({ zhenTaiYangShi: 1, ziweiZhenTaiYangShi: 1, summerTime: 0 });
  const stop = form.follow(() => ({ ...settings }));
  form.updateField({ zhenTaiYangShi: 0 });
  Object.assign(settings, { ziweiZhenTaiYangShi: 0, summerTime: 1 });
  expect([form.params, form.ziweiZhenTaiYangShi]).toMatchObject([{ zhenTaiYangShi: 0, summerTime: 1 }, 0]);
  stop();
});

test("an unfinished form comes back whole, and an unreadable one leaves everything as it is", async () => {
  expect(await form.loadFromCache()).toBe(false);
  form.setData({ ...form.params, name: "李白", tagId: "3", tagName: "家人", summerTime: 1 }, "甲子 丙寅 戊辰 庚申");
  form.updateField({ ziweiZhenTaiYangShi: 0 });
  await form.saveToCache();
  const restored = new ArchiveFormController();
  expect(await restored.loadFromCache()).toBe(true);
  expect({ ...restored }).toEqual({ ...form });

  await device.preferences.setText("index_form_params", '{"name":"杜甫","gender":"1"}');
  expect(await restored.loadFromCache()).toBe(false);
  expect(restored.params.name).toBe("李白");
  await ArchiveFormController.clearCache();
  expect(await restored.loadFromCache()).toBe(false);
});
