import { beforeEach, expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { Navigator } from "./Navigator.ts";

const open = () => {
  const navigator = new Navigator((path) => (path.startsWith("/no") ? undefined : { view: path }));
  void navigator.push("/");
  return navigator;
};

beforeEach(() => setPlatform(fakePlatform()));

test("whoever waits for a page is answered, however the page goes", async () => {
  const ways: [string, (navigator: Navigator) => void, unknown][] = [
    ["popped", (navigator) => navigator.pop(7), 7],
    [
      "closed from below",
      (navigator) => {
        void navigator.push("/b");
        navigator.stack[1]?.close(7);
      },
      7,
    ],
    ["replaced", (navigator) => void navigator.replace("/b"), undefined],
    ["removed with all", (navigator) => void navigator.replaceAll("/b"), undefined],
    ["popped to the first", (navigator) => navigator.popUntil(() => false), undefined],
  ];
  for (const [way, close, result] of ways) {
    const navigator = open();
    const answer = navigator.push("/a");
    close(navigator);
    expect(await answer, way).toBe(result);
  }
});

test("the current route is the front named page; its texts come from the name and the parameters", () => {
  const navigator = open();
  void navigator.push("/a?x=1", { parameters: { name: "张 三&" } });
  void navigator.show("dialog");
  expect(navigator.currentRoute).toBe("/a?x=1&name=%E5%BC%A0+%E4%B8%89%26");
  expect(navigator.stack[1]?.parameters).toEqual({ x: "1", name: "张 三&" });
  expect(navigator.knows("/nowhere")).toBe(false);
  expect(() => navigator.push("/nowhere")).toThrow();
});

test("a second tap on the way to a page opens nothing more", async () => {
  const navigator = open();
  void navigator.push("/a", { parameters: { id: "1" } });
  expect(await navigator.push("/a?id=1")).toBeUndefined();
  void navigator.push("/a?id=2");
  void navigator.pushView("/part", "view");
  void navigator.pushView("/part", "view");
  expect(navigator.stack.map((page) => page.name)).toEqual(["/", "/a?id=1", "/a?id=2", "/part"]);
});

test("states live as long as their page, and a page may answer back in its own way", () => {
  const navigator = open();
  void navigator.push("/a");
  let disposed = 0;
  const state = navigator.top?.keep("part", () => ({ dispose: () => disposed++ }));
  expect(navigator.top?.keep("part", () => ({ dispose() {} }))).toBe(state);
  let asked = 0;
  if (navigator.top) navigator.top.onBack = () => asked++;
  navigator.back();
  expect([asked, disposed, navigator.stack.length]).toEqual([1, 0, 2]);
  navigator.pop();
  expect(disposed).toBe(1);
  navigator.pop();
  expect(navigator.stack.length).toBe(1);
});
