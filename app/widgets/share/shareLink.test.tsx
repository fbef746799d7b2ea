import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { TRANSITION_TIME } from "#app/core/router/Navigator.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import type { MessengerPage } from "#app/platform/messenger.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "../openInTest.tsx";
import { shareLink } from "./shareLink.ts";

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="300"><rect width="600" height="300" fill="red"/></svg>`;
const shared = {
  link: "https://tesmir.test/report",
  title: "年报",
  description: "2027",
  picture: `data:image/svg+xml,${encodeURIComponent(drawing)}`,
};

test("a link goes to the messenger with a small picture, and nowhere when the user turns back", async () => {
  const device = fakePlatform();
  const sent: MessengerPage[] = [];
  const sharePage = async (page: MessengerPage) => sent.push(page) > 0;
  setPlatform({ ...device, messenger: { ...device.messenger, installed: async () => true, sharePage } });
  await openInTest();
  const unsent = shareLink(shared);
  await page.getByRole("button", { name: "取消" }).click();
  await unsent;
  expect(sent).toEqual([]);
  await device.clock.advance(TRANSITION_TIME);

  const done = shareLink(shared);
  await page.getByRole("button", { name: "朋友圈" }).click();
  await done;
  expect(sent).toMatchObject([{ link: shared.link, title: "年报", description: "2027", scene: "timeline" }]);
  const thumbnail = await createImageBitmap(sent[0]?.thumbnail as Blob);
  expect([thumbnail.width, thumbnail.height, sent[0]?.thumbnail.type]).toEqual([120, 60, "image/jpeg"]);
});

test("without the messenger the link is copied", async () => {
  const device = fakePlatform();
  setPlatform(device);
  await openInTest();
  await shareLink(shared);
  await expect.element(page.getByText("请先安装微信，链接已复制")).toBeVisible();
  expect(device.clipboard.text).toBe(shared.link);
});
