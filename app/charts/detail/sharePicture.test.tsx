import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import type { Navigator } from "#app/core/router/Navigator.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import type { ChartPicture } from "./DetailTab.ts";
import { sharePicture } from "./sharePicture.tsx";

const chart: ChartPicture = { content: <p>甲子</p>, fileNamePrefix: "Qelvo_test" };
const answers = { "/member/archive/share/7": "http://app/?archiveId=s-1", "/member/archive/share": "http://app/" };
let device: FakePlatform;
let navigator: Navigator;

beforeEach(async () => {
  device = fakePlatform({ http: fakeHttp(answers) });
  setPlatform(device);
  navigator = await openInTest(<p>chart</p>);
});

const preview = page.getByRole("dialog", { name: "分享" });
const cancel = () => page.getByRole("button", { name: "取消" }).click();

test.each([
  ["the record", "a chart of the member's own", { archiveId: "7" }, "在App查看完整档案"],
  ["the app", "a chart that hides its name", { archiveId: "7", isAnonymous: true }, "传统历法排盘工具"],
  ["the app", "a chart of somebody else", {}, "传统历法排盘工具"],
])("the code leads to %s in %s", async (_, _of, { archiveId, ...choice }: { archiveId?: string }, promise) => {
  const closed = sharePicture({ picture: () => ({ ...chart, ...choice }), archiveId });
  await expect.element(page.getByText(promise)).toBeVisible();
  await expect.element(page.getByRole("img", { name: "二维码" })).toBeInTheDocument();
  const path = promise.includes("档案") ? "/member/archive/share/7" : "/member/archive/share";
  expect(device.http.sent.map((request) => request.path)).toEqual([path]);
  await cancel();
  await closed;
});

test("a picture waits for its chart, and is offered once", async () => {
  let load = () => {};
  let shown: ChartPicture | undefined;
  const loading = new Promise<void>((resolve) => {
    load = resolve;
  });
  const closed = [1, 2].map(() => sharePicture({ picture: () => shown, loading }));
  expect(LoadingOverlay.status).toBe("分享内容制作中");
  shown = chart;
  load();
  await expect.element(preview).toBeVisible();
  expect(navigator.stack).toHaveLength(2);
  await cancel();
  await Promise.all(closed);
});

test("without a chart there is no picture, and whoever has left is not followed", async () => {
  await sharePicture({ picture: () => undefined });
  await expect.element(page.getByText("加载失败")).toBeVisible();

  const late = sharePicture({ picture: () => chart, loading: new Promise(() => {}) });
  await device.clock.advance(15_000);
  await late;
  await expect.element(page.getByText("加载超时，请稍后再试")).toBeVisible();

  const left = sharePicture({ picture: () => chart });
  void navigator.push("/other");
  await left;
  expect(navigator.stack).toHaveLength(2);
});
