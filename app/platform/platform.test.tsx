import { expect, test } from "vitest";
import { platform } from "./platform.ts";

test("a browser offers its own form of each facility, or says that it has none", async () => {
  expect(platform.lifecycle.state).toBe("resumed");
  expect(platform.locale.language).toMatch(/^[a-z]{2,3}$/);
  expect(platform.textWidth("甲乙丙", "20px sans-serif")).toBeCloseTo(60, 0);
  expect(platform.insets.now()).toEqual({ top: 0, right: 0, bottom: 0, left: 0, keyboard: 0 });
  expect(platform.device.type).toMatch(/^(pad|phone)$/);
  expect(await platform.links.first()).toContain("http");
  expect(await platform.nativeHost.invoke("com.brelt.quon/privacy_native", "enable_getui_plugin")).toBe(true);
  await expect(platform.nativeHost.invoke("com.brelt.quon/app_review", "requestVendorReview")).rejects.toThrow();
  await expect(platform.downloader.resume()).rejects.toThrow("not available");
  await expect(platform.installer.install("update.apk", "")).rejects.toThrow("not available");
  expect(await platform.messenger.installed()).toBe(false);
});
