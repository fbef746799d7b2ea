import { afterEach, expect, test, vi } from "vitest";
import { platform } from "./platform.ts";

afterEach(() => vi.restoreAllMocks());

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

test("the sheet of the device is told apart from its refusal, and asks for a fresh tap", async () => {
  const share = vi.fn<Navigator["share"]>();
  Object.assign(navigator, { share, canShare: ({ files }: ShareData) => files?.[0]?.type === "image/png" });
  const activation = vi.spyOn(navigator, "userActivation", "get");
  const picture = new Blob(["a"], { type: "image/png" });
  const ask = () => platform.shareSheet.share(picture, "a.png").catch((error: Error) => error.name);

  expect(platform.shareSheet.isThere).toBe(true);
  activation.mockReturnValue({ isActive: false, hasBeenActive: true });
  expect([await ask(), share.mock.calls]).toEqual(["late", []]);
  activation.mockReturnValue({ isActive: true, hasBeenActive: true });
  expect(await ask()).toBe("shared");
  expect(share.mock.lastCall?.[0]?.files?.map(({ name, type }) => [name, type])).toEqual([["a.png", "image/png"]]);
  for (const [name, outcome] of [
    ["AbortError", "cancelled"],
    ["NotAllowedError", "NotAllowedError"],
  ] as const) {
    share.mockRejectedValueOnce(new DOMException("", name));
    expect(await ask()).toBe(outcome);
  }
});
