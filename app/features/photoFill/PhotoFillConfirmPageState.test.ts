import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { ArchiveImportVo } from "#contract/archiveImport.ts";
import { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";

const found = (birth: object) =>
  ArchiveImportVo.parse({ name: "张伟", gender: 0, birthTime: "1990-03-05 14:20", ...birth });
const pillars = { tianGan: "庚戊己辛", diZhi: "午寅巳未" };

async function openWith(...births: object[]) {
  return openAnswered({}, ...births);
}

async function openAnswered(answers: object, ...births: object[]) {
  const kept = { "/member/archive/save": "7", "/member/archive/batchSave": ["7", "8"] };
  const account = await testAccount({ ...kept, ...answers });
  await account.auth.login("S");
  void account.navigator.push("/photo-fill");
  const { state } = account.open(
    "/photo-fill/confirm",
    (page) => new PhotoFillConfirmPageState(page, births.map(found)),
  );
  return { ...account, state };
}

test("saving waits for a missing clock, which the picker opened at that date brings", async () => {
  const { state, navigator, asked, told, routes } = await openWith({ birthTime: "1990-03-05", ...pillars });
  const birth = state.single;
  expect([birth?.remark, birth?.dateText]).toEqual(["请选择出生时间", "公历1990年3月5日"]);
  await state.save();
  expect([told(), asked("/member/archive/save")]).toEqual(["请选择出生时间", []]);

  const chosen = birth?.chooseTime();
  navigator.pop({ calendarType: 0, birthTime: "1990-03-05 16:00", displayTime: "" });
  await chosen;
  expect([birth?.remark, birth?.pillars.join(" ")]).toEqual([undefined, "庚午 戊寅 己巳 壬申"]);
  await Promise.all([state.save(), state.save()]);
  expect(asked("/member/archive/save")).toMatchObject([
    { name: "张伟", birthTime: "1990-03-05 16:00", tianGan: "", zhengyuZhenTaiYangShi: 1 },
  ]);
  expect([told(), routes()]).toEqual(["保存成功", ["/", "/photo-fill"]]);
});

test("of several births the one that lacks a clock is named", async () => {
  const { state, asked, told } = await openWith({}, { name: "李强", birthTime: "1990-03-05" });
  await state.save();
  expect([told(), state.lacking?.place, asked("/member/archive/batchSave")]).toEqual(["李强：请选择出生时间", 1, []]);
});

test("other pillars than those of the time are told, and the stated time is what is kept", async () => {
  const { state, asked } = await openWith({ pillarsDiffer: 1, tianGan: "庚戊己壬", diZhi: "午寅巳申" });
  expect([state.single?.remark, state.single?.pillars.at(-1)]).toEqual(["四柱与出生时间不符", "壬申"]);
  await state.save();
  expect(asked("/member/archive/save")).toMatchObject([{ birthTime: "1990-03-05 14:20", paipanType: 0 }]);
});

test("that another birth is not the member's own any more stays to be read", async () => {
  const msg = "“王小明”不再是本人";
  const { state, told } = await openAnswered(
    { "/member/archive/save": { code: 200, success: true, msg, data: "7" } },
    {},
  );
  await state.save();
  expect(told()).toBe(msg);
});

test("several births come into one group together, from an unknown place where the picture names none", async () => {
  const { state, navigator, asked, told } = await openWith(
    { birthAddress: "浙江省_杭州市_西湖区", areaCode: "330106" },
    { name: "王芳", birthTime: "1962-正月-初五 12:00", calendarType: 1 },
  );
  expect(state.births[1]?.dateText).toBe("农历1962年正月初五");
  const chosen = state.chooseGroup();
  expect(navigator.currentRoute).toBe("/grouping?tagId=all&forbidSelf=1");
  navigator.pop({ tagId: "3", tagName: "家人" });
  await chosen;
  await state.save();
  const [sent] = asked("/member/archive/batchSave") as { key: string }[][];
  expect(sent).toMatchObject([
    { areaCode: "330106", tagId: "3" },
    { birthAddress: "未知省_未知市_北京时间", areaCode: "101101", tagId: "3", calendarType: 1 },
  ]);
  expect(new Set(sent?.map(({ key }) => key)).size).toBe(2);
  expect(told()).toBe("保存成功2个");
});
