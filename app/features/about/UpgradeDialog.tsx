import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { useExitOnSecondBack } from "#app/widgets/frame/useExitOnSecondBack.tsx";
import type { UpgradeCheck } from "#contract/operation.ts";
import { openStore } from "./openStore.ts";
import { PackageDownload } from "./PackageDownload.ts";
import styles from "./UpgradeDialog.module.css";

/** What is new, and the way to it: a store, a package, or the same pages loaded anew. */
export const UpgradeDialog = observer(function UpgradeDialog({ update }: { update: UpgradeCheck }) {
  const page = usePage();
  const { latestVersion, content, pkgName, downloadUrl, forceUpdate } = update;
  useExitOnSecondBack(forceUpdate);
  useEffect(() => () => PackageDownload.leave(), []);

  const closeUnlessForced = () => {
    if (!forceUpdate) page.close();
  };
  const renew = async () => {
    if (!pkgName && !downloadUrl) return platform.lifecycle.restart();
    if (pkgName && (await openStore(pkgName))) SnackbarUtil.showInfo(t("正在跳转应用商店"));
    else if (!(await PackageDownload.begin(update))) return;
    closeUnlessForced();
  };

  return (
    <section className={styles.dialog}>
      <header className={styles.header}>
        <AppImage src="assets/icons/upgrade.png" width="100%" height="100%" />
        <div className={styles.title}>
          <h2>{t("发现新版本")}</h2>
          {latestVersion && <p>v{latestVersion}</p>}
        </div>
      </header>
      <div className={styles.news}>
        <h3>{t("更新内容")}</h3>
        <ul>
          {content
            .split("\n")
            .map((line) => line.trim())
            .filter(Boolean)
            .map((line) => (
              <li key={line}>{line}</li>
            ))}
        </ul>
      </div>
      <footer className={styles.footer}>
        {forceUpdate && PackageDownload.state === "running" ? (
          <Progress />
        ) : forceUpdate && PackageDownload.state === "complete" ? (
          <button type="button" data-key="confirm" onClick={() => PackageDownload.install()}>
            {t("下载完成，立即安装")}
          </button>
        ) : (
          <>
            {!forceUpdate && (
              <button type="button" data-key="cancel" onClick={() => page.close()}>
                {t("暂不")}
              </button>
            )}
            <button type="button" data-key="confirm" onClick={renew}>
              {t("立即更新")}
            </button>
          </>
        )}
      </footer>
    </section>
  );
});

const Progress = observer(function Progress() {
  const { progress, bytes } = PackageDownload;
  const megabytes = (size: number) => (size / 1024 / 1024).toFixed(2);
  return (
    <div className={styles.progress}>
      <progress value={progress} max={100} aria-label={t("正在下载更新")} />
      <p>
        <span>{t("安装包下载中，请稍候")}</span>
        <small>{`(${megabytes((bytes * progress) / 100)}/${megabytes(bytes)}M)`}</small>
      </p>
    </div>
  );
});
