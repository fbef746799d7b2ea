import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { useBackHandler } from "#app/core/router/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import styles from "./useExitOnSecondBack.module.css";

/** How long a second back request ends the app, in milliseconds. */
const PATIENCE = 2000;

/** Where nothing lies behind, a back request shows a hint; another one while it stands there ends the app. */
export function useExitOnSecondBack(isLast = true) {
  useBackHandler(isLast ? showExitHint : undefined);
}

function showExitHint() {
  const navigator = locator.get(Navigator);
  void navigator.show(<ExitHint />, { barrierDismissible: false, barrierColor: "transparent" });
  const hint = navigator.top;
  platform.clock.after(PATIENCE, () => hint?.close());
}

const ExitHint = observer(function ExitHint() {
  useBackHandler(exit);
  return <output className={styles.hint}>{t("再按一次退出应用")}</output>;
});

const exit = () => platform.lifecycle.exit();
