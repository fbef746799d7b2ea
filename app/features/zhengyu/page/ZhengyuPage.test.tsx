import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { PictureFrame } from "#app/charts/detail/PictureFrame.tsx";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { ZhengyuPage } from "./ZhengyuPage.tsx";
import { ZhengyuPicture } from "./ZhengyuPicture.tsx";

const birth = { name: "李白", gender: 0, year: 2001, month: 5, day: 20, hour: 10, minute: 30, piZhu: "" };

test("a palace is explained as long as somebody wants that", async () => {
  const http = fakeHttp({ "/member/archive/zhengyu/7": birth, "/explain/get": "<p>命宫是全盘的中心</p>" });
  setPlatform(fakePlatform({ http, clock: platform.clock as FakePlatform["clock"] }));
  const { xianshi } = SettingConfig.initial;
  const settings = settingsInTest({ xianshi: { ...xianshi, 十二宫解读: 0 } });
  const tab = new ZhengyuTabState(new ShownRecord("7"));
  await tab.load("record");
  const navigator = await openInTest(<ZhengyuPage tab={tab} />);

  const palace = page.getByRole("button", { name: /^命宫/ });
  const tap = () => (palace.element() as HTMLElement).click();
  await expect.poll(() => palace.elements().length).toBe(1);
  tap();
  expect(navigator.stack).toHaveLength(1);
  settings.choose({ xianshi });
  await expect.poll(() => tab.settings.xianshi.十二宫解读).toBe(1);
  tap();
  await expect.element(page.getByRole("dialog").getByText("命宫是全盘的中心").first()).toBeVisible();
});

test.each([
  [2001, "2086"],
  [1929, "2024"],
])("the luck of somebody born in %i is shown up to %s", async (year, last) => {
  const http = fakeHttp({ "/member/archive/zhengyu/7": { ...birth, year } });
  setPlatform(fakePlatform({ http }));
  const tab = new ZhengyuTabState(new ShownRecord("7"));
  await tab.load("record");
  await openInTest(<ZhengyuPage tab={tab} />);
  const periods = page.getByRole("tabpanel").first().getByRole("listitem");
  await expect.poll(() => periods.elements().at(-1)?.firstElementChild?.textContent).toBe(last);
});

test("关怀模式 explains a palace by the stars that stand on its wheel, also beside a later moment", async () => {
  const http = fakeHttp({ "/member/archive/zhengyu/7": birth, "/explain/get": "" });
  setPlatform(fakePlatform({ http, clock: platform.clock as FakePlatform["clock"] }));
  settingsInTest({ pz: { ...SettingConfig.initial.pz, zhuti: 1 } });
  const tab = new ZhengyuTabState(new ShownRecord("7"));
  await tab.load("record");
  tab.showFlow(true);
  await openInTest(<ZhengyuPage tab={tab} />);
  const palace = page.getByRole("button", { name: /^命宫/ });
  await expect.poll(() => palace.elements().length).toBe(1);
  (palace.element() as HTMLElement).click();
  await expect.element(page.getByRole("dialog").getByText(/计都/).first()).toBeVisible();
});

test("a picture of the wheel has no signs that only a page can obey", async () => {
  const http = fakeHttp({ "/member/archive/zhengyu/7": birth });
  setPlatform(fakePlatform({ http, clock: platform.clock as FakePlatform["clock"] }));
  settingsInTest();
  const tab = new ZhengyuTabState(new ShownRecord("7"));
  await tab.load("record");
  await openInTest(
    <PictureFrame qrText={undefined} leadsToRecord={false}>
      <ZhengyuPicture tab={tab} />
    </PictureFrame>,
  );
  const name = page.getByRole("heading", { name: "李白" });
  await expect.element(name).toBeVisible();
  expect(name.element().closest("header")?.querySelectorAll("img, button")).toHaveLength(0);
});
