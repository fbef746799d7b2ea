import { expect, test } from "vitest";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { Downloader, DownloadGroup, DownloadTask } from "#app/platform/downloader.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { initBackgroundDownloader } from "./updateDownload.ts";

const task = (id: string): DownloadTask => ({ id, fileName: `${id}.apk` });

/** A phone with one finished download, and the record of another one whose file is gone. */
async function phone(stored: Record<string, string>) {
  const installed: string[] = [];
  const forgotten: string[] = [];
  let group: DownloadGroup | undefined;
  const downloader: Downloader = {
    async follow(_, handling) {
      group = handling;
    },
    resume: async () => {},
    tasks: async () => [task("kept"), task("lost")],
    forget: async ({ id }) => void forgotten.push(id),
    filePath: async ({ fileName }) => `/${fileName}`,
    fileSize: async (path) => (path === "/kept.apk" ? 1000 : undefined),
  };
  const installer = { install: async (path: string, sha256: string) => void installed.push(`${path} ${sha256}`) };
  const device = fakePlatform({ stored, downloader, installer });
  setPlatform(device);
  await initBackgroundDownloader();
  return { device, group, installed, forgotten };
}

test("a finished download is installed with the hash that the server gave; lost ones are forgotten", async () => {
  const { device, group, installed, forgotten } = await phone({ app_update_sha256_kept: "ab12" });
  expect(forgotten).toEqual(["lost"]);
  group?.onNotificationTap(task("kept"), "running");
  group?.onStatus(task("lost"), "complete");
  group?.onStatus(task("kept"), "complete");
  await device.clock.advance(0);
  expect(installed).toEqual(["/kept.apk ab12"]);
});

test("a package without a hash never reaches the installer, and the user is told", async () => {
  const { device, group, installed } = await phone({});
  group?.onStatus(task("kept"), "complete");
  await device.clock.advance(0);
  expect(installed).toEqual([]);
  expect(SnackbarUtil.message?.text).toContain("安装失败");
});
