import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { EditGroupingPage } from "./EditGroupingPage.tsx";

test("a name that is refused can be mended", async () => {
  const { auth } = await testAccount({
    "/member/tag": [{ id: "5", tagName: "客户" }],
    "/member/tag/save": ({ body }: SentRequest) =>
      (body as { tagName: string }).tagName === "本人" ? refused("已有同名的分组") : null,
  });
  await auth.login("S");
  await openInTest(<EditGroupingPage />);
  await page.getByRole("button", { name: "编辑" }).click();
  const field = page.getByRole("textbox", { name: "分组名称" });
  const save = page.getByRole("button", { name: "保存" });
  await field.fill("本人");
  await save.click();
  await expect.element(page.getByText("已有同名的分组")).toBeVisible();
  await expect.element(field.last()).toHaveValue("本人");
  await field.last().fill("老客户");
  await save.last().click();
  await expect.element(page.getByText("老客户")).toBeVisible();
});
