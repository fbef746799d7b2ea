import { makeAutoObservable } from "mobx";
import { ApiConstants } from "#app/core/constants/ApiConstants.ts";
import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { DownloadStatus, DownloadTask } from "#app/platform/downloader.ts";
import { platform } from "#app/platform/platform.ts";
import type { UpgradeCheck } from "#contract/operation.ts";

const GROUP = "app_update";
/** Where the hash is kept that the server gave for a package. */
const hashKey = (fileName: string) => `app_update_sha256_${fileName}`;

/** The package of a newer version, from its download to the system's installer. Nobody else calls that. */
class Download {
  state: "none" | "running" | "complete" = "none";
  /** Whole percents. */
  progress = 0;
  /** The size of the package, 0 while nobody knows it. */
  bytes = 0;
  /** Without it the user goes no further, so a dialog shows how it comes. */
  private isForced = false;
  private task: DownloadTask | undefined;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** Also what went on while the app was away. */
  async follow() {
    try {
      await platform.downloader.follow(GROUP, {
        onStatus: (task, status) => void this.hear(task, status),
        onProgress: (_, part, bytes) => this.advance(part, bytes),
        onNotificationTap: (task, notification) => void (notification === "complete" && this.install(task)),
        notifications: {
          running: { title: t("正在下载更新"), body: t("下载进度: {progress}") },
          complete: { title: t("下载完成"), body: t("点击安装新版本") },
          error: { title: t("下载失败"), body: t("请重试") },
          paused: { title: t("下载已暂停"), body: t("点击继续") },
        },
      });
      await platform.downloader.resume();
      for (const task of await platform.downloader.tasks(GROUP))
        if (!(await hasFile(task))) await platform.downloader.forget(task);
    } catch (error) {
      platform.log(`初始化后台下载器失败: ${error}`);
    }
  }

  /** Installs the package if it is here already, otherwise once it has come. Answers whether all goes well so far. */
  async begin(update: UpgradeCheck): Promise<boolean> {
    if (this.state === "running") return true;
    const { downloadUrl, latestVersion, sha256 } = update;
    this.isForced = update.forceUpdate;
    this.state = "running";
    this.advance(0, 0);
    try {
      if (!isTrusted(update)) throw new Error("安装包来源不可信");
      const fileName = `app_update_${latestVersion}.apk`;
      const known = await findPackage(fileName, sha256);
      if (known) return await this.install(known);
      await platform.preferences.setText(hashKey(fileName), sha256);
      this.task = await platform.downloader.start(GROUP, downloadUrl, fileName);
      if (!this.isForced) SnackbarUtil.showInfo(t("正在后台下载更新..."));
      return true;
    } catch (error) {
      this.state = "none";
      platform.log(`下载 APK 异常: ${error}`);
      SnackbarUtil.showError(t("下载失败，请重试"));
      return false;
    }
  }

  /** Hands a package to the system, which takes it only when its hash is the one that the server gave. */
  async install(task = this.task): Promise<boolean> {
    this.state = "none";
    try {
      if (!task || !(await hasFile(task))) {
        SnackbarUtil.showError(t("安装包文件不存在"));
        return false;
      }
      const sha256 = await platform.preferences.text(hashKey(task.fileName));
      if (!sha256) throw new Error("缺少校验值");
      await platform.installer.install(await platform.downloader.filePath(task), sha256);
      return true;
    } catch (error) {
      this.state = "complete";
      platform.log(`安装 APK 异常: ${error}`);
      SnackbarUtil.showError(t("安装失败，请重试"));
      return false;
    }
  }

  /** The dialog that showed the download is gone. */
  leave() {
    if (this.isForced && this.state === "running" && this.task) void platform.downloader.cancel(this.task);
  }

  private async hear(task: DownloadTask, status: DownloadStatus) {
    if (status === "complete") {
      this.task = task;
      await this.install(task);
    } else if (status === "failed" || status === "notFound" || status === "cancelled") {
      this.state = "none";
      if (status !== "cancelled")
        SnackbarUtil.showError(this.isForced ? t("下载失败，请重试") : t("下载更新失败，请重试"));
    }
  }

  /** A screen shows whole percents. */
  private advance(part: number, bytes: number) {
    if (!(part >= 0)) return;
    this.progress = Math.floor(part * 100);
    this.bytes = bytes;
  }
}

export const PackageDownload = new Download();

/** From our own server, safely, with a hash, and with a version that cannot lead out of the folder. */
function isTrusted({ downloadUrl, latestVersion, sha256 }: UpgradeCheck): boolean {
  if (!URL.canParse(downloadUrl)) return false;
  const { protocol, host } = new URL(downloadUrl);
  const isOurs = protocol === "https:" && host === new URL(ApiConstants.apiBaseUrl).host;
  return isOurs && /^\d+(\.\d+)*$/.test(latestVersion) && /^[\da-f]{64}$/i.test(sha256);
}

const hasFile = async (task: DownloadTask) =>
  (await platform.downloader.fileSize(await platform.downloader.filePath(task))) !== undefined;

/** What has come earlier. A package that was replaced since has another hash. */
async function findPackage(fileName: string, sha256: string): Promise<DownloadTask | undefined> {
  if ((await platform.preferences.text(hashKey(fileName))) !== sha256) return undefined;
  for (const task of await platform.downloader.tasks(GROUP)) {
    if (task.fileName !== fileName || task.status !== "complete") continue;
    if (await hasFile(task)) return task;
    await platform.downloader.forget(task);
  }
  return undefined;
}
