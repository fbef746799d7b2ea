import { afterEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { GONE } from "#contract/HttpResult.ts";
import { ReportsPage } from "./ReportsPage.tsx";

const device = platform;
afterEach(() => setPlatform(device));

test("where the record is gone, the page says so and leads back, for no second try would find it", async () => {
  const refusal = { code: GONE, success: false, msg: "档案不存在或已删除", data: null };
  setPlatform(fakePlatform({ http: fakeHttp({ "/member/reports": refusal }) }));
  await openInTest(<ReportsPage archiveId="9" />);
  await expect.element(page.getByText("档案不存在或已删除")).toBeVisible();
  await expect.element(page.getByRole("main").getByRole("button", { name: "返回" })).toBeVisible();
});
