/*
 * Opens the update dialog in a browser page, on a test account whose server gives the answer that
 * each test picks. The fake clock steps through the 500 ms before the dialog and the two quiet
 * hours after it. The tests follow the path from the check to the dialog and on to what its button
 * sets off: a reload, a store or a download within the dialog.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { NavigatorView } from "#app/core/router/NavigatorView.tsx";
import { testAccount } from "#app/core/testAccount.ts";
import type { Downloader, DownloadGroup } from "#app/platform/downloader.ts";
import type { FakePlatform } from "#app/platform/fakePlatform.ts";
import { PackageDownload } from "./PackageDownload.ts";
import { UpdateService } from "./UpdateService.tsx";

/**
 * Blank lines and outer spaces in the content are there to be dropped: two list items must remain.
 */
const newer = { needUpdate: true, latestVersion: "2.0", content: "甲\n \n 乙 " };
const hour = 3600_000;

// A channel or host set by one test would otherwise decide what the button does in the next.
beforeEach(() => vi.unstubAllEnvs());
// While a dialog is open nobody is told again.
afterEach(() => locator.get(Navigator).popUntil(({ name }) => name === "/"));

async function open(answer: object, brand = "", parts: Partial<FakePlatform> = {}) {
  const info = async () => ({ deviceBrand: brand });
  const app = await testAccount({ "/app/upgrade/check": answer }, parts);
  // Adds to the existing object, so its version and build stay as they are.
  Object.assign(app.device.device, { info });
  const screen = await render(<NavigatorView navigator={locator.get(Navigator)} />);
  // The home page is one entry of the stack, and an open dialog is one more.
  const isOpen = () => app.navigator.stack.length > 1;
  /** Whether a check shows the dialog; closes it again. */
  const shows = async (isManual = false) => {
    // Not awaited yet: the check ends only when its dialog is closed, which happens further down.
    const check = UpdateService.checkUpdate({ isManual });
    // Exactly the pause that the service makes before it shows the dialog.
    await app.device.clock.advance(500);
    const shown = isOpen();
    if (shown) app.navigator.pop();
    await app.device.clock.advance(1000);
    // Until the check has ended, another one would only join it and show nothing.
    await check;
    return shown;
  };
  return { ...app, screen, isOpen, shows };
}

test("nobody is told again within two hours, unless he asks or must have it", async () => {
  const { device, shows } = await open(newer);
  expect(await shows()).toBe(true);
  // About a minute short of two hours since the dialog was recorded, so the automatic check stays
  // quiet.
  await device.clock.advance(2 * hour - 60_000);
  expect([await shows(), await shows(true)]).toEqual([false, true]);
  // The dialog asked for by hand recorded no time, so the two hours still count from the first
  // one. Had it done so, only about a minute would have passed here.
  await device.clock.advance(60_000);
  expect(await shows()).toBe(true);
  // The clock was wrong then.
  await device.preferences.setText("last_update_dialog_time", "2999-01-01T00:00:00Z");
  // Measured from 2999 the time passed is negative, which counts as due.
  expect(await shows()).toBe(true);
  const forced = await open({ ...newer, forceUpdate: true });
  // A forced update neither looks at the last time nor records one, so it shows twice in a row.
  expect([await forced.shows(), await forced.shows()]).toEqual([true, true]);
});

test("who asks learns that there is nothing newer, or that nobody knows", async () => {
  const latest = await open({ needUpdate: false });
  // An automatic check that finds nothing says nothing.
  expect([await latest.shows(), latest.told()]).toEqual([false, undefined]);
  expect([await latest.shows(true), latest.told()]).toEqual([false, "已经是最新版本"]);
  // The rejected request reaches the service as an answer without success, not as an exception.
  const { shows, told } = await open(() => Promise.reject(new Error()));
  expect([await shows(true), told()]).toEqual([false, "检查更新失败，请稍后重试"]);
});

test("without a store and a package the same pages are loaded anew", async () => {
  const { device, screen } = await open(newer);
  const restart = vi.spyOn(device.lifecycle, "restart");
  // Left unawaited, since the dialog stays open until the clean-up after the test.
  void UpdateService.checkUpdate({ isManual: true });
  await device.clock.advance(500);
  await expect.element(screen.getByText("v2.0")).toBeVisible();
  expect(
    screen
      .getByRole("listitem")
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(["甲", "乙"]);
  await screen.getByRole("button", { name: "立即更新" }).click();
  expect(restart).toHaveBeenCalledOnce();
});

// The first two rows open a store by its own link. In the last the phone's brand does not fit the
// channel, so no link is opened, and as the answer names no package to download, the user hears
// that the download failed.
test.each([
  ["xiaomi", "Redmi", "mimarket://details?id=com.tesmir.app"],
  ["yingyongbao", "vivo", "tmast://appdetails?pname=com.tesmir.app"],
  ["xiaomi", "vivo", undefined],
])("a build for %s on a phone of %s", async (channel, brand, link) => {
  vi.stubEnv("VITE_CHANNEL", channel);
  const { device, screen, told } = await open({ ...newer, pkgName: "com.tesmir.app" }, brand);
  void UpdateService.checkUpdate({ isManual: true });
  await device.clock.advance(500);
  await screen.getByRole("button", { name: "立即更新" }).click();
  await expect.poll(told).toBe(link ? "正在跳转应用商店" : "下载失败，请重试");
  expect(device.links.opened).toEqual(link ? [link] : []);
});

test("a forced update stays, and two back requests end the app", async () => {
  const { device, navigator, screen, isOpen } = await open({ ...newer, forceUpdate: true });
  void UpdateService.checkUpdate({ isManual: false });
  await device.clock.advance(500);
  await expect.element(screen.getByRole("button", { name: "立即更新" })).toBeVisible();
  navigator.back();
  // Long enough for the first request to lapse, so the next one counts as a first again and only
  // brings the hint.
  await device.clock.advance(2500);
  expect([isOpen(), device.lifecycle.ended]).toEqual([true, false]);
  navigator.back();
  await expect.element(screen.getByText("再按一次退出应用")).toBeVisible();
  navigator.back();
  await expect.poll(() => device.lifecycle.ended).toBe(true);
});

test("a forced package comes within the dialog, and is installed once", async () => {
  vi.stubEnv("VITE_API_HOST", "https://tesmir.test");
  const sha256 = "ab".repeat(32);
  const update = { ...newer, forceUpdate: true, downloadUrl: "https://tesmir.test/a.apk", sha256 };
  const task = { id: "1", fileName: "app_update_2.0.apk" };
  const installed: string[] = [];
  let group: DownloadGroup | undefined;
  const downloader: Downloader = {
    async follow(_, handling) {
      group = handling;
    },
    cancel: async () => {},
    forget: async () => {},
    resume: async () => {},
    start: async () => task,
    // Nothing from earlier, so the button has to start a download.
    tasks: async () => [],
    filePath: async () => "/a.apk",
    fileSize: async () => 1,
  };
  const installer = { install: async (path: string) => void installed.push(path) };
  const { device, screen } = await open(update, "", { downloader, installer });
  // Hands over the handlers; without this the reports below would reach nobody.
  await PackageDownload.follow();
  void UpdateService.checkUpdate({ isManual: false });
  await device.clock.advance(500);
  await screen.getByRole("button", { name: "立即更新" }).click();
  group?.onProgress(task, 0.425, 20 * 1024 * 1024);
  await expect.element(screen.getByRole("progressbar")).toHaveValue(42);
  // The amount follows from the whole percents: 0.425 becomes 42, and 42 % of 20 M is 8.40, not
  // 8.50.
  await expect.element(screen.getByText("(8.40/20.00M)")).toBeVisible();
  group?.onStatus(task, "complete");
  // Completion installs the package and sets the state back to "none", so the button returns in
  // place of the progress.
  await expect.element(screen.getByRole("button", { name: "立即更新" })).toBeVisible();
  expect(installed).toEqual(["/a.apk"]);
});
