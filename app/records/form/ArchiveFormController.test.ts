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
  form.setData({ ...form.params, name: "李白", birthTime: "1990-01-30 12:00" });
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

test("somebody else does not take the place of a record whose answer was lost", () => {
  const keyAfter = (change: () => void) => {
    change();
    return form.key;
  };
  const first = keyAfter(() => form.setData({ ...form.params, name: "李白", birthTime: "1990-01-30 12:00" }));
  expect(keyAfter(() => form.setSelf())).toBe(first);
  const second = keyAfter(() => form.updateField({ name: "杜甫" }));
  const third = keyAfter(() => form.setData({ ...form.params, birthTime: "1990-01-30 14:00" }));
  expect(new Set([first, second, third]).size).toBe(3);
});

const begun = { ...ArchiveParams.blank, ...new ArchiveFormController().timeChoices };

test("an unfinished form comes back whole after a reload, and an unreadable one leaves everything as it is", async () => {
  const open = () => {
    const form = new ArchiveFormController();
    return { form, ...form.keep("birth", () => begun) };
  };
  const { form, forget } = open();
  const pillars = {
    tianGan: "甲丙戊庚",
    diZhi: "子寅辰申",
    calendarType: 2,
    paipanType: 1,
    birthTime: "1984-02-10 16:00",
  };
  form.setData({ ...form.params, ...pillars, name: "李白", tagId: "3", tagName: "家人", summerTime: 1 });
  form.updateField({ ziweiZhenTaiYangShi: 0 });
  const restored = open().form;
  expect({ ...restored }).toEqual({ ...form });
  expect(restored.displayTime).toBe("甲子 丙寅 戊辰 庚申");

  forget();
  expect(open().form.params).toEqual(ArchiveParams.blank);
  device.tab.setText("typed", '{"birth":{"changes":{"name":"杜甫","gender":"男"}}}');
  expect(open().form.params).toEqual(ArchiveParams.blank);
});

test("a record that was changed elsewhere during a reload keeps that, and what belongs together stays so", () => {
  const open = (stored: Partial<ArchiveParams>) => {
    const form = new ArchiveFormController();
    form.setData({ ...ArchiveParams.blank, ...stored });
    form.keep("birth 7", () => ({ ...begun, ...stored }));
    return form;
  };
  const stored = { name: "李白", birthTime: "1990-01-30 12:00" };
  open(stored).setData({ ...ArchiveParams.blank, ...stored, birthTime: "1990-01-30 14:00" });
  const lunar = { name: "杜甫", birthTime: "1990-正月-初四 12:00", calendarType: 1 };
  expect(open(lunar).params).toEqual({ ...ArchiveParams.blank, name: "杜甫", birthTime: "1990-01-30 14:00" });
});
