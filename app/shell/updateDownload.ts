import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { DownloadTask } from "#app/platform/downloader.ts";
import { platform } from "#app/platform/platform.ts";

const GROUP = "app_update";
/** Where the upgrade dialog leaves the hash that the server gave for a download, by the task's id. */
const hashKey = (task: DownloadTask) => `app_update_sha256_${task.id}`;

/** Follows the download of a new version, also one that went on while the app was away, and installs it. */
export async function initBackgroundDownloader() {
  try {
    await platform.downloader.follow(GROUP, {
      onStatus(task, status) {
        if (status === "complete") void install(task);
        else if (status === "failed" || status === "notFound") SnackbarUtil.showError(t("下载更新失败，请重试"));
      },
      onNotificationTap(task, notification) {
        if (notification === "complete") void install(task);
      },
      notifications: {
        running: { title: t("正在下载更新"), body: t("下载进度: {progress}") },
        complete: { title: t("下载完成"), body: t("点击安装新版本") },
        error: { title: t("下载失败"), body: t("请重试") },
        paused: { title: t("下载已暂停"), body: t("点击继续") },
      },
    });
    await platform.downloader.resume();
    await forgetLostDownloads();
  } catch (error) {
    platform.log(`初始化后台下载器失败: ${error}`);
  }
}

async function forgetLostDownloads() {
  for (const task of await platform.downloader.tasks(GROUP)) {
    const path = await platform.downloader.filePath(task);
    if ((await platform.downloader.fileSize(path)) === undefined) await platform.downloader.forget(task);
  }
}

/** Hands a package to the system, which takes it only when its hash is the one that the server gave. */
async function install(task: DownloadTask) {
  try {
    const path = await platform.downloader.filePath(task);
    if ((await platform.downloader.fileSize(path)) === undefined) return;
    const sha256 = await platform.preferences.text(hashKey(task));
    if (!sha256) throw new Error("缺少校验值");
    await platform.installer.install(path, sha256);
  } catch (error) {
    platform.log(`❌ 安装 APK 失败: ${error}`);
    SnackbarUtil.showError(t("安装失败: @error", { error: String(error) }));
  }
}
