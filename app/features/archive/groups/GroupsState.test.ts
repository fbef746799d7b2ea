import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { GONE } from "#contract/HttpResult.ts";
import { GroupsState } from "./GroupsState.ts";

test("a name that is sent off twice at once makes one group", async () => {
  const app = await testAccount({ "/member/tag": [], "/member/tag/save": null });
  await app.auth.login("S");
  const { state } = app.open("/grouping", (page) => new GroupsState(page));
  expect(await Promise.all([state.add("客户"), state.add("客户")])).toEqual([true, false]);
  expect(app.asked("/member/tag/save")).toEqual([{ tagName: "客户" }]);
});

test("a group that was made or deleted although the answer was lost is found so at the next try", async () => {
  let kept = [{ id: "5", tagName: "客户" }];
  const { auth, open } = await testAccount({
    "/member/tag": () => kept,
    "/member/tag/save": refused("已有同名的分组"),
    "/member/tag/delete": refused("分组不存在或已删除", GONE),
  });
  await auth.login("S");
  const { state } = open("/grouping", (page) => new GroupsState(page));
  const names = () => state.groups.map(({ tagName }) => tagName);
  await expect.poll(names).toEqual(["客户"]);
  kept = [...kept, { id: "6", tagName: "同事" }];
  await state.add("同事");
  await expect.poll(names).toEqual(["客户", "同事"]);
  await state.remove(kept[0] as never);
  expect(names()).toEqual(["同事"]);
});
