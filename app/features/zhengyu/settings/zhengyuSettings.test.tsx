/*
 * Drives the settings pages in a browser against a real SettingController, with the platform and
 * its HTTP replaced by fakes. Each test loads a stored config through open, taps buttons by their
 * names, and then looks at the controller's config, the page or the bodies that were sent. Config
 * checks after a tap mostly poll, because the change need not be there at once.
 */
import type { ReactNode } from "react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { SettingCards } from "#app/widgets/settings/SettingCards.tsx";
import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { ConfigMap } from "#contract/settings/storedObject.ts";
import { shenshaSettings } from "./shenshaSettings.tsx";
import { ZhengyuStarSchemePage } from "./ZhengyuStarSchemePage.tsx";
import { zhengyuCards } from "./zhengyuCards.tsx";

/**
 * Taken when the module loads, before any test swaps the platform, so that afterEach can put it
 * back and the fake can borrow its clock.
 */
const real = platform;
const { pz } = SettingConfig.initial;
/**
 * The handler of /member/config reads this when the request comes, so it has to be set before
 * loadConfig is called.
 */
let stored: ConfigMap;
let sent: ConfigMap[];
let settings: SettingController;

beforeEach(() => {
  sent = [];
  const http = fakeHttp({
    "/member/config": () => ({ id: 7, ...stored }),
    "/member/config/update": ({ body }: SentRequest) => void sent.push(body as ConfigMap),
  });
  // The fake goes in before the controllers are built, so that they start out on it.
  setPlatform(fakePlatform({ http, clock: real.clock as FakePlatform["clock"] }));
  locator.put(AuthController, new AuthController());
  locator.put(AppController, new AppController());
  settings = new SettingController();
  locator.put(SettingController, settings);
});
afterEach(() => setPlatform(real));

/**
 * Awaits the loaded config before anything is drawn, so the first render already shows the stored
 * choice. It returns the navigator, for tests that push a further page.
 */
async function open(view: ReactNode, chosen: SettingChanges = {}) {
  stored = SettingConfig.toJson(chosen);
  await settings.loadConfig();
  return openInTest(<PageScaffold title="">{view}</PageScaffold>);
}

const algorithm = <SettingCards cards={zhengyuCards.algorithm} />;
/**
 * The match is exact because some names begin alike: 自定义 would otherwise also find 自定义（公元前100年）.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a system that is counted on the ecliptic alone gives way when the equator is chosen", async () => {
  await open(algorithm, { pz: { ...pz, pz: 5 } });
  await button("赤道星距").click();
  // Choosing the equator sets hc to 0 and also moves the system from 5 to 2, 回归今宿.
  await expect.poll(() => settings.config.pz).toMatchObject({ hc: 0, pz: 2 });
  await expect.element(button("郑案恒星")).toBeDisabled();
  await button("黄道星距").click();
  await expect.element(button("郑案恒星")).toBeEnabled();
});

test("a return year of one's own is kept beside those of the schools", async () => {
  // The line of the return year is given only for systems 9 and 10, so the test starts from one of
  // them.
  await open(algorithm, { pz: { ...pz, pz: 9 } });
  await button("自定义").click();
  await page.getByRole("textbox").fill("-100");
  await button("确定").click();
  await expect.element(button("自定义（公元前100年）")).toHaveAttribute("aria-pressed", "true");
  await button("唐代（公元729年）").click();
  // Choosing a school's year replaces the year in force and leaves the typed one, -100, in its own
  // field.
  await expect.poll(() => settings.config.pz).toMatchObject({ mingjiReturnYear: 729, mingjiCustomReturnYear: -100 });
});

test("the life palace is fixed and released", async () => {
  await open(algorithm);
  await button("请选择").click();
  await button("亥").click();
  // Branches count from zero here, so 亥, the twelfth, is 11.
  await expect.poll(() => settings.config.zwMingGong).toBe(11);
  await button("宫度还原").click();
  await expect.element(button("请选择")).toBeVisible();
});

test("a scheme of stars is chosen from its table, which closes", async () => {
  const navigator = await open(algorithm);
  void navigator.pushView("", <ZhengyuStarSchemePage kind="tianganHuayao" />);
  // The name of a row's button has a space between its cells, so the string is split into
  // characters and joined again with spaces.
  await button(Array.from("火孛木金土华水炁罗计").join(" ")).click();
  await expect.element(page.getByText("火孛木金土华水炁罗计")).toBeVisible();
  expect(settings.config.pz.tianganHuayao).toBe(3);
});

test("both lists of shensha are emptied in one change, and are put back apart from the colours", async () => {
  // The object is kept whole because its settings are a getter: taken out once, they would not
  // follow the change of mode that the last line checks.
  const part = shenshaSettings();
  await open(part.view);
  expect(part.settings).toEqual(["shensha", "lnshensha"]);
  // 三刑 stands in both grids, and the first is that of the birth.
  await button("三刑").first().click();
  await expect.poll(() => settings.config.shensha).not.toContain("三刑");
  expect(settings.config.lnshensha).toContain("三刑");
  await button("清空").click();
  // The taps do not wait for their saving, so onClose is awaited before looking at the last body
  // sent. Empty lists travel as empty strings.
  await settings.onClose();
  expect(sent.at(-1)).toMatchObject({ shensha: "", lnshensha: "" });

  // The colours list only the chosen shensha, so after emptying both lists they have to be filled
  // again before 桃花 can be found there.
  await button("全选").click();
  await button("颜色设置").click();
  await page.getByRole("switch").click();
  await button("桃花，凶煞").click();
  await button("吉神").click();
  await expect.element(button("桃花，吉神")).toBeVisible();
  expect(part.settings).toEqual(["zhengyuShenshaColorConfig"]);
});
