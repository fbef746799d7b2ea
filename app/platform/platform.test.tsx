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

test("a browser tells how strongly it is shaken, not that it has no sensor", () => {
  const felt: number[] = [];
  const stop = platform.motion.onMove((acceleration) => felt.push(acceleration));
  const move = (acceleration: DeviceMotionEventAccelerationInit | undefined) =>
    dispatchEvent(new DeviceMotionEvent("devicemotion", acceleration && { acceleration }));
  move(undefined);
  move({ x: 2, y: 3, z: 6 });
  stop();
  move({ x: 9, y: 0, z: 0 });
  expect(felt).toEqual([7]);
});

test("sounds are made within the page and can be silenced", () => {
  const silence = platform.sound.play([
    { kind: "noise", at: 0, length: 40, pitch: 3000, volume: 0.2 },
    { kind: "tone", at: 50, length: 200, pitch: 2400, volume: 0.2 },
  ]);
  expect(silence).not.toThrow();
});
