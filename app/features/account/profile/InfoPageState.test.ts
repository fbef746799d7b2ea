import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { Profile } from "#contract/account.ts";
import { InfoPageState } from "./InfoPageState.ts";

const known = Profile.parse({ nickname: "小星", gender: "0", mobile: "13800000001" });

async function openProfile(answers: Record<string, unknown>, parts = {}) {
  const app = await testAccount({ "/member/info/baseInfo": known, ...answers }, parts);
  await app.auth.login("S");
  await app.auth.setUserInfo(known);
  return { ...app, ...app.open("/info", (page) => new InfoPageState(page)) };
}

test("a refused change leaves the old value and says why", async () => {
  const changes: [change: (state: InfoPageState) => Promise<boolean>, failure: string][] = [
    [(state) => state.changeNickname("新名"), "修改昵称失败"],
    [(state) => state.changeGender("1"), "修改性别失败"],
  ];
  for (const [change, failure] of changes) {
    const reasons = { 含有敏感词: "含有敏感词", "": failure };
    for (const [msg, shown] of Object.entries(reasons)) {
      const { state, told } = await openProfile({ "/member/info/updateBaseInfo": refused(msg) });
      expect([await change(state), told()]).toEqual([false, shown]);
      expect([state.profile, state.hasChanges]).toEqual([known, false]);
    }
  }
});

test("a refused nickname is asked for again with what was typed, until it is accepted", async () => {
  const app = await openProfile({
    "/member/info/updateBaseInfo": ({ query }: { query: { nickname: string } }) =>
      query.nickname === "观星人" ? null : refused("昵称最多20个字"),
  });
  const edited = app.state.editNickname();
  for (const typed of ["", "太长", "观星人"]) {
    await expect.poll(() => app.navigator.top?.kind).toBe("dialog");
    app.navigator.pop(typed);
  }
  await edited;
  expect(app.state.profile.nickname).toBe("观星人");
  expect(app.asked("/member/info/updateBaseInfo")).toEqual([{ nickname: "太长" }, { nickname: "观星人" }]);
});

test("who logs out is logged out here, though the server refuses or cannot be reached", async () => {
  const offline = () => {
    throw new HttpFailure("connectionError");
  };
  for (const answer of [null, refused("登录已过期", 403), offline]) {
    const app = await openProfile({ "/logout": answer });
    const done = app.state.logout();
    await expect.poll(() => app.navigator.top?.kind).toBe("dialog");
    app.navigator.pop(true);
    await done;
    expect([app.auth.hasLogin, await app.device.secrets.text("sessionId")]).toEqual([false, undefined]);
    expect([app.routes(), app.asked("/logout").length]).toEqual([["/login?callbackUrl=%2F"], 1]);
  }
});

test("a change of number shows only when it was completed", async () => {
  const app = await openProfile({ "/member/info/baseInfo": { ...known, mobile: "13900000009" } });
  for (const [result, mobile] of [
    [undefined, "13800000001"],
    [true, "13900000009"],
  ] as const) {
    const changed = app.state.changeMobile();
    app.navigator.pop(result);
    await changed;
    expect([app.state.profile.mobile, app.state.hasChanges]).toEqual([mobile, result === true]);
  }
});
