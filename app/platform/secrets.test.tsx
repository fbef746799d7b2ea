import { expect, test, vi } from "vitest";
import { preferences } from "./preferences.ts";
import { secrets } from "./secrets.ts";

test("a secret comes back, and what lies on the device does not show it", async () => {
  await Promise.all([secrets.setText("sessionId", "对外保密 abc"), secrets.setText("other", "x")]);
  expect(await secrets.text("sessionId")).toBe("对外保密 abc");
  expect(await secrets.text("other")).toBe("x");
  // Other tests leave texts there, too.
  const own = Object.keys(localStorage).filter((key) => /(sessionId|other)$/.test(key));
  const stored = own.map((key) => localStorage.getItem(key) ?? "");
  expect(stored).toHaveLength(2);
  expect(stored.join()).not.toContain("abc");
  expect(stored.map((text) => atob(text)).join()).not.toContain("abc");
  await secrets.remove("sessionId");
  expect(await secrets.text("sessionId")).toBeUndefined();
});

test("what was stored with a lost key counts as absent", async () => {
  await secrets.setText("broken", "x");
  for (const key of Object.keys(localStorage))
    if (key.endsWith("broken")) localStorage.setItem(key, btoa("?".repeat(40)));
  expect(await secrets.text("broken")).toBeUndefined();
});

test("where the browser encrypts nothing, a secret lasts as long as the tab and never reaches the disk", async () => {
  vi.spyOn(crypto.subtle, "encrypt").mockRejectedValue(new Error("not on this connection"));
  await secrets.setText("sessionId", "abc");
  vi.restoreAllMocks();
  expect([await secrets.text("sessionId"), Object.keys(localStorage).join()]).toEqual([
    "abc",
    expect.not.stringContaining("sessionId"),
  ]);
  expect(Object.values(sessionStorage)).toContain("abc");
  await secrets.remove("sessionId");
  expect(await secrets.text("sessionId")).toBeUndefined();
});

test("what a full browser has no room for lasts as long as the tab, and nothing older takes its place", async () => {
  const texts = () => Promise.all([preferences.text("theme_mode"), secrets.text("sessionId")]);
  const write = (text: string) =>
    Promise.all([preferences.setText("theme_mode", text), secrets.setText("sessionId", text)]);
  await write("old");
  const { setItem } = Storage.prototype;
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(function (this: Storage, ...item) {
    if (this === localStorage) throw new DOMException("full", "QuotaExceededError");
    setItem.apply(this, item);
  });
  await write("new");
  vi.restoreAllMocks();
  expect(await texts()).toEqual(["new", "new"]);
  // The next start, in another tab.
  sessionStorage.clear();
  expect(await texts()).toEqual([undefined, undefined]);

  await write("old");
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  await write("newer");
  vi.restoreAllMocks();
  expect(await texts()).toEqual(["newer", "newer"]);
});
