import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./LoginInvitation.module.css";

/** What visitors see in place of their energy. */
export const LoginInvitation = observer(function LoginInvitation() {
  return (
    <div className={styles.invitation}>
      <AppImage src="assets/images/weidenglu.png" width="100%" fit="cover" />
      <button type="button" onClick={() => locator.get(Navigator).push("/login")}>
        {t("开启今日能量")}
      </button>
    </div>
  );
});
