import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { chooseSetting } from "./chooseSetting.ts";

test.each([
  ["a visitor", ""],
  ["a member whose session has expired", "S"],
])("%s who turns back from the login page is not led there again", async (_, session) => {
  const { auth, navigator, routes } = await testAccount({ "/member/config": refused("请先登录", EXPIRED) });
  if (session) await auth.login(session);
  let isKept: boolean | undefined;
  void chooseSetting("qimenZhenTaiYangShi", 0).then((kept) => {
    isKept = kept;
  });
  await expect.poll(() => routes().at(-1)).toMatch("/login");
  navigator.pop();
  await expect.poll(() => isKept).toBe(false);
  expect(routes()).toEqual(["/"]);
});
