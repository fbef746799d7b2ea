import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { LoginPageState } from "./LoginPageState.ts";
import styles from "./OtherLogins.module.css";

export const OtherLogins = observer(function OtherLogins({ state }: { state: LoginPageState }) {
  return (
    <div className={styles.others}>
      <p className={styles.title}>{t("其它登录方式")}</p>
      <div className={styles.icons}>
        {locator.get(AppController).isWeChatInstalled && (
          <button type="button" data-key="weChat" onClick={() => state.loginWithWeChat()}>
            <AppImage src="assets/icons/wx_icon.png" width={48} height={48} alt={t("微信登录")} />
          </button>
        )}
        {state.mode === "email" ? (
          <button type="button" data-key="mobile" onClick={() => state.switchToPhoneLogin()}>
            <AppImage src="assets/icons/mobile_icon.png" width={48} height={48} alt={t("手机号登录")} />
          </button>
        ) : (
          <button type="button" data-key="email" onClick={() => state.switchToEmailLogin()}>
            <AppImage src="assets/icons/email_icon.png" width={48} height={48} alt={t("邮箱登录")} />
          </button>
        )}
      </div>
    </div>
  );
});
