import type { ComponentType, ReactNode } from "react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { fourPillarSettings } from "#contract/settings/fourPillarSettings.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { ConfigMap } from "#contract/settings/storedObject.ts";
import { BasicSettings } from "./fourPillars/BasicSettings.tsx";
import { GejuConfigPage } from "./fourPillars/GejuConfigPage.tsx";
import { MingGongShenGongConfigPage } from "./fourPillars/MingGongShenGongConfigPage.tsx";
import { RelationshipSettings } from "./fourPillars/RelationshipSettings.tsx";
import { ShenshaConfigPage } from "./fourPillars/ShenshaConfigPage.tsx";
import { SizhuPreview } from "./fourPillars/SizhuPreview.tsx";
import { SizhuSettings } from "./fourPillars/SizhuSettings.tsx";
import { TiqianYueTixingPage } from "./fourPillars/TiqianYueTixingPage.tsx";
import { XipanSettings } from "./fourPillars/XipanSettings.tsx";
import { YuanpanSettings } from "./fourPillars/YuanpanSettings.tsx";
import { SettingPage } from "./SettingPage.tsx";
import { QiangruoConfigPage } from "./strength/QiangruoConfigPage.tsx";
import { SeasonRules } from "./strength/SeasonRules.tsx";

const real = platform;

/** A server that keeps what it is sent, unless a test lets it refuse or wait. */
const server = {
  config: {} as ConfigMap,
  refusal: undefined as string | undefined,
  late: Promise.resolve(),
  isDown: false,
  sent: [] as ConfigMap[],
};

let device: FakePlatform;
let settings: SettingController;

beforeEach(async () => {
  // With everything on, no control is hidden.
  const config = { id: 7, ...SettingConfig.toJson({ ...SettingConfig.initial, chuanGongYaYun: 1 }) };
  Object.assign(server, { config, refusal: undefined, late: Promise.resolve(), isDown: false, sent: [] });
  const http = fakeHttp({
    "/sizhu/agreementUrl": reach,
    "/member/config": () => reach() ?? server.config,
    async "/member/config/update"({ body }: SentRequest) {
      const { id, ...changes } = body as ConfigMap;
      server.sent.push(changes);
      await server.late;
      if (server.refusal) return { code: 400, success: false, msg: server.refusal, data: null };
      server.config = { ...server.config, ...changes };
      return null;
    },
  });
  device = fakePlatform({ http, clock: real.clock as FakePlatform["clock"] });
  setPlatform(device);
  locator.put(AuthController, new AuthController());
  locator.put(AppController, new AppController());
  settings = new SettingController();
  locator.put(SettingController, settings);
  SnackbarUtil.message = undefined;
});
afterEach(() => setPlatform(real));

const reach = () => {
  if (server.isDown) throw new HttpFailure("connectionError");
};

async function open(view: ReactNode) {
  await settings.loadConfig();
  return openInTest(view);
}

const told = () => expect.poll(() => SnackbarUtil.message?.text);
const button = (name: string | RegExp) => page.getByRole("button", { name });
const all = (selector: string) => [...document.querySelectorAll<HTMLButtonElement>(selector)];

const pages: readonly (readonly [string, ComponentType, RegExp])[] = [
  ["基础信息", BasicSettings, /^(paiPanEnter|summerTime|zhenTaiYangShi|ziShiWeiMing|xinNianQiShi)$/],
  ["四柱流运", SizhuSettings, /^(sizhu|liunnian|ganzhi|relation|he[EW]|yaohe|zhenghe|sanyuan|canggan|dayunLiu)/],
  [
    "原盘界面",
    YuanpanSettings,
    /^(learnTip|wuxing|show(ZhuXing|CangGan|XingYun|Zi|Kong|Na|Yi|Gong|Nian|.*SuoZhu|Ren|.*Liuqin|ShenSha))/,
  ],
  ["细盘界面", XipanSettings, /^(learnTip|tian[kh]|chuan|qiTai|shenshaShow|show(Xp|Sui|DaYun|Liu))/],
  ["流通关系", RelationshipSettings, /^show(Tiangan(Wuhe|Skzc)|Dizhi(?!Suo|Liuqin))/],
  ["调候校准", SeasonRules, /^tiaoHou$|No(Mu|Huo|Tu|Jin|Shui)$/],
  ["神煞", ShenshaConfigPage, /^shenshaConfig$/],
  ["格局取法", GejuConfigPage, /^geJuConfig$/],
  ["命宫身宫", MingGongShenGongConfigPage, /^(ming|shen)Gong$/],
  ["提前1月关注", TiqianYueTixingPage, /Tip$(?<!learnTip|showXpTip)/],
];

const state = () => all("[role=switch], [aria-pressed]").map((control) => control.ariaChecked ?? control.ariaPressed);

test.each(pages)("a server that refuses every change of %s leaves all as it was", async (_, View, keys) => {
  await open(<View />);
  await expect.poll(() => state().length).toBeGreaterThan(0);
  const before = { config: settings.config, controls: state(), stored: await device.preferences.text("config") };
  server.refusal = "服务器繁忙";
  const controls = all("[role=switch], [aria-pressed=false]");
  // What hides others is told last.
  const closing = controls.filter(({ textContent }) => textContent === "关闭");
  for (const control of [...controls.filter((each) => !closing.includes(each)), ...closing]) control.click();

  const changed = () => {
    void settings.onClose();
    return [...new Set(server.sent.flatMap(Object.keys))].sort();
  };
  await expect.poll(changed).toEqual(
    Object.keys(fourPillarSettings)
      .filter((key) => keys.test(key))
      .sort(),
  );
  await told().toBe("服务器繁忙");
  await expect.poll(state).toEqual(before.controls);
  expect(settings.config).toEqual(before.config);
  await settings.takeOver({});
  expect(await device.preferences.text("config")).toBe(before.stored);
});

test("every setting of the four pillars has its place", () => {
  const strength = /Score$|Range$|^de(Ling|Di|Shi)$|^qiangRuoType$|^ryslfy$/;
  const places = [...pages.map(([, , keys]) => keys), strength];
  expect(Object.keys(fourPillarSettings).filter((key) => !places.some((keys) => keys.test(key)))).toEqual([]);
});

test("shensha that are switched quickly all arrive, however late the first answer", async () => {
  await open(<ShenshaConfigPage />);
  let answer = () => {};
  server.late = new Promise((resolve) => {
    answer = resolve;
  });
  for (const name of ["天乙贵人", "桃花", "驿马", "华盖", "空亡"]) {
    await page.getByRole("switch", { name, exact: true }).click();
    void settings.onClose();
  }
  await expect.poll(() => server.sent.length).toBe(1);
  answer();
  const hidden = () => Object.entries(SettingConfig.fromJson(server.config).shenshaConfig).filter(([, isOn]) => !isOn);
  await expect.poll(() => hidden().map(([key]) => key)).toEqual(["tygr", "ym", "hg", "th", "kw"]);
});

test("a page that closes with a choice stays open until the choice is kept", async () => {
  const navigator = await open(<BasicSettings />);
  await button(/^人元司令分野/).click();
  server.refusal = "服务器繁忙";
  await button(/^渊海子平/).click();
  await told().toBe("服务器繁忙");
  await expect.element(button(/^子平真诠/)).toHaveAttribute("aria-pressed", "true");
  expect(navigator.stack).toHaveLength(2);
  server.refusal = undefined;
  await button(/^渊海子平/).click();
  await expect.element(button(/^人元司令分野\s*渊海子平/)).toBeVisible();
  expect(server.config.ryslfy).toBe(3);
});

test("a sheet keeps what was entered until the server has it", async () => {
  const navigator = await open(<QiangruoConfigPage />);
  await button(/^从强/).click();
  const end = page.getByRole("textbox", { name: "强最大值", exact: true });
  await end.fill("150");
  await button("确定").click();
  await told().toBe("范围值必须在0-100之间");
  await end.fill("100");
  server.refusal = "服务器繁忙";
  await button("确定").click();
  await told().toBe("服务器繁忙");
  await expect.element(end).toHaveValue("100");
  server.refusal = undefined;
  await button("确定").click();
  await expect.poll(() => navigator.stack.length).toBe(1);
  expect(server.config).toMatchObject({ qiangRange: "50-100", congQiangRange: "101-100" });
  await expect.element(button(/^从强\s*—/)).toBeVisible();
});

test("a rule for the pattern is completed by its sheet, and its tomb switch has codes of its own", async () => {
  server.config = { ...server.config, geJuConfig: '{"zi":{"type":2}}' };
  await open(<GejuConfigPage />);
  await button(/^子/).click();
  await button("确定").click();
  const rule = () => JSON.parse(String(server.config.geJuConfig)).zi;
  await expect.poll(rule).toEqual({ type: 2, benBuTouZhongYuTou: 1, muKu: 1, cangGanBuTou: 1 });
  await button(/^子/).click();
  await page.getByRole("switch", { name: "墓库透出，优先墓库取格" }).click();
  await expect.element(page.getByRole("switch", { name: "墓库透出，优先墓库取格" })).not.toBeChecked();
  await button("确定").click();
  await expect.poll(() => rule().muKu).toBe(2);
});

test("the preview has the columns in the member's order, with a line between pillars and luck", async () => {
  await open(<SizhuPreview />);
  const preview = () => {
    const [box] = all("[data-key=preview]");
    const second = box?.lastElementChild?.getBoundingClientRect();
    const { left = 0, width = 1 } = box?.getBoundingClientRect() ?? {};
    const titles = all("[data-key=preview] small").map(({ textContent }) => textContent);
    return [titles.join(" "), ((second?.left ?? 0) - left) / width];
  };
  await expect.poll(preview).toEqual(["日期 时柱 日柱 月柱 年柱 大运 流年 流月", expect.closeTo(5 / 8)]);
  await settings.updateField({ sizhuLiuyunOrder: 1, sizhuOrder: 1, liunnianDayunOrder: 1 });
  await expect.poll(preview).toEqual(["日期 流月 流年 大运 年柱 月柱 日柱 时柱", expect.closeTo(4 / 8)]);
});

test("on a narrow phone the pillars of the sample do not run into each other", async () => {
  await page.viewport(360, 740);
  await open(<XipanSettings />);
  const cells = () => all("[data-sample=showXpCangGan] [role=cell]");
  await expect.poll(() => cells().length).toBe(6);
  expect(cells().filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)).toEqual([]);
});

test("nobody sees values that are not theirs; when the server is back, the true ones appear by themselves", async () => {
  server.isDown = true;
  server.config = { ...server.config, startPage: 2 };
  await openInTest(<SettingPage settingType={undefined} />);
  await expect.element(button("登录"), { timeout: 10_000 }).toBeVisible();
  expect(button("重置").query()).toBeNull();
  await locator.get(AuthController).login("S");
  await expect.element(button("重新加载"), { timeout: 10_000 }).toBeVisible();
  expect(all("[data-key='2'][aria-pressed=true]")).toEqual([]);
  await button("繁体").click();
  await expect.element(button(/^淺色/)).toBeVisible();
  server.isDown = false;
  await expect.element(button("檔案"), { timeout: 10_000 }).toHaveAttribute("aria-pressed", "true");
});
