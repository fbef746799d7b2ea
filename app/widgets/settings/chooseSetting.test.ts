import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { chooseSetting } from "./chooseSetting.ts";

test("a visitor who turns back from the login page is not led there again", async () => {
  const { navigator, routes } = await testAccount({ "/member/config": refused("请先登录", EXPIRED) });
  let isKept: boolean | undefined;
  void chooseSetting("qimenZhenTaiYangShi", 0).then((kept) => {
    isKept = kept;
  });
  await expect.poll(() => routes().at(-1)).toMatch("/login");
  navigator.pop();
  await expect.poll(() => isKept).toBe(false);
  expect(routes()).toEqual(["/"]);
});
