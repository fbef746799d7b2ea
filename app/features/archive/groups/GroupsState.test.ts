import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { GroupsState } from "./GroupsState.ts";

test("a name that is sent off twice at once makes one group", async () => {
  const app = await testAccount({ "/member/tag": [], "/member/tag/save": null });
  await app.auth.login("S");
  const { state } = app.open("/grouping", (page) => new GroupsState(page));
  expect(await Promise.all([state.add("客户"), state.add("客户")])).toEqual([true, false]);
  expect(app.asked("/member/tag/save")).toEqual([{ tagName: "客户" }]);
});
