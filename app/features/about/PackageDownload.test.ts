/*
 * Plays the phone's downloader and installer around the one shared PackageDownload and watches
 * what it starts, installs and tells the user. phone() sets up a platform with earlier packages
 * and stored hashes, then lets follow() hand over its handlers; hear() reports a status through
 * them as the system would.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { Downloader, DownloadGroup, DownloadStatus, DownloadTask } from "#app/platform/downloader.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { UpgradeCheck } from "#contract/operation.ts";
import { PackageDownload } from "./PackageDownload.ts";

/**
 * 64 hexadecimal digits, the length that begin() demands.
 */
const sha256 = "ab".repeat(32);
/**
 * The contract fills in the other fields from an empty answer, so only those that matter here are
 * named.
 */
const update = {
  ...UpgradeCheck.parse({}),
  ...{ needUpdate: true, latestVersion: "2.0", downloadUrl: "https://tesmir.test/app.apk", sha256 },
};

/** A phone that downloads, with these packages from before; the file of "lost" is gone. */
async function phone(known: readonly string[] = [], stored: Record<string, string> = {}) {
  const installed: string[] = [];
  const started: string[] = [];
  const files = new Set(known.filter((name) => name !== "lost"));
  let tasks = known.map((fileName) => ({ id: fileName, fileName, status: "complete" as DownloadStatus }));
  let group: DownloadGroup | undefined;
  const downloader: Downloader = {
    // Keeps the handlers, so that a test can report status and progress itself.
    async follow(_, handling) {
      group = handling;
    },
    async start(_, url, fileName) {
      started.push(url);
      files.add(fileName);
      return { id: fileName, fileName };
    },
    cancel: async ({ id }) => void started.splice(started.indexOf(id), 1),
    resume: async () => {},
    tasks: async () => tasks,
    async forget({ id }) {
      tasks = tasks.filter((task) => task.id !== id);
    },
    filePath: async ({ fileName }) => `/${fileName}`,
    // undefined means that there is no file; slice takes off the slash that filePath puts in
    // front.
    fileSize: async (path) => (files.has(path.slice(1)) ? 1000 : undefined),
  };
  const installer = { install: async (path: string, hash: string) => void installed.push(`${path} ${hash}`) };
  const device = fakePlatform({ stored, downloader, installer });
  setPlatform(device);
  // Needs the platform set above, and already forgets the tasks whose file is gone.
  await PackageDownload.follow();
  SnackbarUtil.message = undefined;
  const hear = async (status: DownloadStatus, fileName = "app_update_2.0.apk") => {
    const task: DownloadTask = { id: fileName, fileName };
    group?.onStatus(task, status);
    // onStatus returns nothing to wait for, so this gives the installation behind it time to run.
    await device.clock.advance(0);
  };
  const told = () => SnackbarUtil.message?.text;
  return { group, installed, started, hear, told, names: () => tasks.map(({ fileName }) => fileName) };
}

beforeEach(() => {
  vi.stubEnv("VITE_API_HOST", "https://tesmir.test");
  // The object outlives each test; left at "running", it would make the next begin() answer true
  // without a download.
  PackageDownload.state = "none";
});

test("a package is downloaded and installed once, with the hash that the server gave", async () => {
  const { group, installed, started, hear, told } = await phone(["other"]);
  // The second call finds the state "running" and answers true without a second start.
  expect([await PackageDownload.begin(update), await PackageDownload.begin(update)]).toEqual([true, true]);
  expect([started, told(), installed]).toEqual([["https://tesmir.test/app.apk"], "正在后台下载更新...", []]);
  group?.onProgress({ id: "", fileName: "" }, 0.428, 1000);
  // A negative part is no progress and is dropped, so the 42 from 0.428 stays.
  group?.onProgress({ id: "", fileName: "" }, -1, 1000);
  expect([PackageDownload.progress, PackageDownload.bytes]).toEqual([42, 1000]);
  await hear("complete");
  expect([installed, PackageDownload.state]).toEqual([[`/app_update_2.0.apk ${sha256}`], "none"]);
});

test("one that has come before is installed at once, and those without a file are forgotten", async () => {
  const name = "app_update_2.0.apk";
  // Both the finished task and this hash are needed for a package to count as here already.
  const stored = { [`app_update_sha256_${name}`]: sha256 };
  const known = await phone([name, "lost"], stored);
  expect(known.names()).toEqual([name]);
  await PackageDownload.begin(update);
  expect([known.started, known.installed]).toEqual([[], [`/${name} ${sha256}`]]);

  const replaced = await phone([name], stored);
  // The stored hash differs from the new one, so the old file is passed over although its name
  // fits, and a download starts.
  await PackageDownload.begin({ ...update, sha256: "cd".repeat(32) });
  expect([replaced.started.length, replaced.installed]).toEqual([1, []]);
});

test("a package without a known hash never reaches the installer, and the user is told", async () => {
  const { installed, hear, told } = await phone(["x.apk"]);
  // The file exists, but no hash was stored under its name, so install() stops before the
  // installer.
  await hear("complete", "x.apk");
  expect([installed, told()]).toEqual([[], "安装失败，请重试"]);
  await hear("failed");
  expect(told()).toBe("下载更新失败，请重试");
});

// Each row spoils one field: another host, no https, no address, a version with a path in it, no
// hash.
test.each([
  { downloadUrl: "https://elsewhere.test/app.apk" },
  { downloadUrl: "http://tesmir.test/app.apk" },
  { downloadUrl: "" },
  { latestVersion: "../1" },
  { sha256: "" },
])("nothing is downloaded with %j", async (wrong) => {
  const { started, told } = await phone();
  // The check throws before a hash is stored or a download started, and begin() turns that into
  // false and a message.
  expect(await PackageDownload.begin({ ...update, ...wrong })).toBe(false);
  expect([started, told()]).toEqual([[], "下载失败，请重试"]);
});
