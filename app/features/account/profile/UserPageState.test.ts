import { expect, test } from "vitest";
import { locator } from "#app/core/locator.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { testAccount } from "#app/core/testAccount.ts";
import { Profile } from "#contract/account.ts";
import { TipPayments } from "../tip/TipPayments.ts";
import { UserPageState } from "./UserPageState.ts";

async function openTab(info?: object) {
  const app = await testAccount({ "/member/info/baseInfo": () => info });
  locator.put(TipPayments, new TipPayments());
  if (info) {
    await app.auth.login("S");
    await app.auth.setUserInfo(Profile.parse(info));
  }
  const tab: MainTab = {};
  return { ...app, tab, state: new UserPageState(tab) };
}

test("the sum of all tips is counted in ink", async () => {
  const sums = [
    [0, ""],
    [undefined, ""],
    ["viel", ""],
    [1, "打赏0.01墨水"],
    [100, "打赏1墨水"],
    ["150", "打赏1.5墨水"],
    [1000, "打赏10墨水"],
  ];
  for (const [tipTotalAmountFen, text] of sums)
    expect((await openTab({ tipTotalAmountFen })).state.tipInkText, String(tipTotalAmountFen)).toBe(text);
});

test("the certificate belongs to astrologers, and opens when everything on it is known", async () => {
  const roles: [role: unknown, isAstrologer: boolean][] = [
    [true, true],
    [1, true],
    ["1", true],
    ["true", true],
    ["True", false],
    [2, false],
    ["0", false],
    [undefined, false],
  ];
  for (const [isAstrologer, expected] of roles)
    expect((await openTab({ isAstrologer })).state.isAstrologer, String(isAstrologer)).toBe(expected);

  const complete = { isAstrologer: 1, astrologerName: "李", certificateNo: "A001", coCreationDate: "2024-05-01" };
  const gaps = [{}, { astrologerName: " " }, { certificateNo: null }, { coCreationDate: "2024-02-30" }];
  for (const gap of gaps) {
    const app = await openTab({ ...complete, ...gap });
    app.state.openCertificate();
    const isComplete = gap === gaps[0];
    expect(app.told()).toBe(isComplete ? undefined : "聘书生成中，请耐心等待");
    expect(app.routes().length).toBe(isComplete ? 2 : 1);
  }
});

test("the tab waits for a name only while one is on its way, and follows a logout at once", async () => {
  const app = await openTab({ nickname: "小星" });
  expect([app.state.name, app.state.isLoading]).toEqual(["小星", false]);
  app.state.openProfile();
  expect(app.routes().at(-1)).toBe("/info");

  await app.auth.logout();
  expect([app.state.name, app.state.isLoading]).toEqual(["登录 / 注册", false]);
  app.state.openSettings();
  expect(app.routes().at(-1)).toBe("/login");

  await app.auth.login("T");
  const refreshed = app.tab.refresh?.();
  expect(app.state.isLoading).toBe(true);
  await refreshed;
  expect(app.state.isLoading).toBe(false);
});
