import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { ShownRecord } from "../../detail/ShownRecord.ts";
import { LifeEventDraft } from "./LifeEventDraft.ts";
import { showCreateLifeEventDialog } from "./showCreateLifeEventDialog.tsx";

const SAVE = "/member/archive/event/saveOrUpdate";
const refused = { code: 400, success: false, msg: "服务器暂时不可用", data: null };
const years = [
  { year: 2007, ganZhi: "丁亥", isChong: 1 },
  { year: 2017, ganZhi: "丁酉" },
];
const { clock } = platform;
let device: FakePlatform;
let answers: Record<string, unknown>;

beforeEach(async () => {
  answers = {
    "/dict/all": { eventType: [{ value: "升学" }, { value: "结婚" }] },
    "/member/archive/event/year": years,
    [SAVE]: null,
  };
  device = fakePlatform({ http: fakeHttp(answers), clock: clock as FakePlatform["clock"] });
  setPlatform(device);
  locator.put(AuthController, new AuthController());
  locator.put(AppController, new AppController());
  locator.put(SettingController, new SettingController());
});

const button = (name: string) => page.getByRole("button", { name, exact: true });
const wheel = (name: string) => page.getByRole("spinbutton", { name });
const saved = () => device.http.sent.filter(({ path }) => path === SAVE).map(({ body }) => body);

test("a refused event stays as it was written, and sent again it is the same one", async () => {
  const navigator = await openInTest();
  const record = new ShownRecord("7");
  void showCreateLifeEventDialog(record);
  await page.getByRole("textbox").fill("考上大学");
  await button("确定").click();
  await expect.element(page.getByText("请选择事件类型")).toBeVisible();
  await button("升学").click();

  answers[SAVE] = refused;
  await button("确定").click();
  await expect.element(page.getByText("服务器暂时不可用")).toBeVisible();
  document.querySelector<HTMLElement>("[data-kind=sheet] > [aria-hidden]")?.click();
  navigator.back();
  await expect.element(page.getByText("所写内容尚未保存，离开后会丢失。")).toBeVisible();
  await button("取消").last().click();
  await expect.element(page.getByRole("textbox")).toHaveValue("考上大学");
  expect(record.savedNotes).toBe(0);

  answers[SAVE] = null;
  await button("确定").click();
  await expect.poll(() => navigator.stack.length).toBe(1);
  expect(record.savedNotes).toBe(1);
  const [first, second] = saved();
  expect(second).toEqual(first);
  expect(first).toMatchObject({
    ...{
      archiveId: "7",
      source: 1,
      id: "",
      year: 2007,
      ganZhi: "丁亥",
      yearType: 1,
      type: "升学",
      content: "考上大学",
    },
  });
});

test("an event keeps a year that is none of this life any more, in its place in time", async () => {
  await openInTest();
  const event = { id: "3", year: 2016, ganZhi: "辛卯", yearType: 2, type: "升学", content: "" };
  void showCreateLifeEventDialog(new ShownRecord("7"), event);
  await expect.element(wheel("大运")).toHaveAttribute("aria-valuetext", "2016年 辛卯");
  await expect.element(wheel("大运")).toHaveAttribute("aria-valuenow", "1");
  await page.getByRole("textbox").fill("北京");
  await button("确定").click();
  await expect.poll(saved).toMatchObject([{ ...event, content: "北京" }]);
});

test("an event that a reload interrupts keeps its kind and its year, not only its text", async () => {
  await openInTest();
  const interrupted = new LifeEventDraft(new ShownRecord("7"), {});
  await expect.poll(() => interrupted.years.state).toBe("done");
  interrupted.years.index = 1;
  Object.assign(interrupted, { type: "结婚", content: "在杭州" });
  void showCreateLifeEventDialog(new ShownRecord("7"));
  await expect.element(wheel("流年")).toHaveAttribute("aria-valuetext", "2017年 丁酉");
  await button("确定").click();
  await expect.poll(saved).toMatchObject([{ year: 2017, type: "结婚", content: "在杭州" }]);
});

test("an event that a reload interrupts beside a Ziwei chart waits there: the four pillars have no such decades", async () => {
  await openInTest();
  const decades = [{ year: 2004, ganZhi: "癸巳" }];
  new LifeEventDraft(new ShownRecord("7"), {}, decades).content = "搬家";
  void showCreateLifeEventDialog(new ShownRecord("7"));
  await expect.element(page.getByRole("textbox")).toHaveValue("");
  void showCreateLifeEventDialog(new ShownRecord("7"), {}, decades);
  await expect.element(page.getByRole("textbox").last()).toHaveValue("搬家");
});

test("years and periods load, fail and are tried again each for itself", async () => {
  await openInTest();
  answers["/member/archive/event/year"] = ({ query }: SentRequest) => (query.yearType === "1" ? refused : years);
  void showCreateLifeEventDialog(new ShownRecord("7"));
  await expect.element(page.getByText("加载失败")).toBeVisible();
  await button("大运").click();
  await expect.element(wheel("大运")).toHaveAttribute("aria-valuetext", "2007年 丁亥 冲");
  await button("流年").click();
  await expect.element(page.getByText("加载失败")).toBeVisible();
  answers["/member/archive/event/year"] = years;
  await button("重新加载").click();
  await expect.element(wheel("流年")).toBeVisible();
});

test("a Ziwei chart brings its decades along, and records of somebody else have no events", async () => {
  const navigator = await openInTest();
  await showCreateLifeEventDialog(new ShownRecord("s-7"));
  expect(navigator.stack).toHaveLength(1);
  void showCreateLifeEventDialog(new ShownRecord("7"), {}, [{ year: 2004, ganZhi: "癸巳" }]);
  await button("流年").click();
  await expect.element(wheel("流年")).toHaveAttribute("aria-valuetext", "2007年 丁亥");
  await button("大限").click();
  await expect.element(wheel("大限")).toHaveAttribute("aria-valuetext", "2004年 癸巳");
  await button("结婚").click();
  await button("确定").click();
  await expect.poll(saved).toMatchObject([{ source: 2, yearType: 3, year: 2004, ganZhi: "癸巳" }]);
});
