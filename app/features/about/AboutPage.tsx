/*
 * Renders the about page: the version, an update check by hand, the two agreements and, where the
 * build sets VITE_ICP, the registration. The agreements open inside the app on "/h5" with a title
 * and an address, while the registry goes out through platform.links.
 */
import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import styles from "./AboutPage.module.css";
import { UpdateService } from "./UpdateService.tsx";

/** The number under which the site is registered, where whoever runs the server has one. */
const ICP: string | undefined = import.meta.env.VITE_ICP;

const openAgreement = (title: string, url: string) =>
  void locator.get(Navigator).push("/h5", { parameters: { title, url } });

async function openRegistry() {
  // A false answer becomes a message, since the tap would otherwise show no effect.
  if (!(await platform.links.open("https://beian.miit.gov.cn"))) SnackbarUtil.showError(t("无法打开链接"));
}

/** Which version this is, and by which rules it is used. */
export const AboutPage = observer(function AboutPage() {
  // Read while rendering and not when the module loads, so the rows use the addresses that the
  // controller holds by then.
  const { agreement } = locator.get(AppController);
  // The platform's clock, so a fake platform also decides the year.
  const year = new Date(platform.clock.now()).getFullYear();
  return (
    <PageScaffold title={t("关于我们")}>
      <div className={styles.page}>
        <div className={styles.app}>
          <AppImage src="assets/logo.png" width={72} height={72} />
          <h2>{t("Tesmir")}</h2>
          <p>Version {platform.device.version}</p>
        </div>
        <MenuItem label={t("检查更新")} onTap={() => UpdateService.checkUpdate({ isManual: true })} />
        <MenuItem label={t("用户服务协议")} onTap={() => openAgreement(t("用户服务协议"), agreement.yh)} />
        <MenuItem label={t("隐私协议")} onTap={() => openAgreement(t("隐私协议"), agreement.ys)} />
        {ICP && <MenuItem label={t("ICP备案")} note={ICP} onTap={openRegistry} />}
        <footer className={styles.notice}>© 2025-{year} Tesmir</footer>
      </div>
    </PageScaffold>
  );
});

/**
 * Defined below the page that uses it, which works because the page's body runs only once the
 * module has loaded. Without a note its span stays, empty.
 */
const MenuItem = ({ label, note, onTap }: { label: string; note?: string; onTap: () => void }) => (
  <button type="button" className={styles.item} onClick={onTap}>
    {label}
    <span className={styles.note}>{note}</span>
    <AppImage src="assets/icons/right_icon.png" width={13} height={13} />
  </button>
);
