import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import type { MessengerScene } from "#app/platform/messenger.ts";
import { SheetFrame } from "../dialogs/SheetFrame.tsx";
import styles from "./ShareAction.module.css";
import { ShareAction } from "./ShareAction.tsx";

/** Asks where in the messenger something should go; nothing when the user turns back. */
export const pickScene = () => locator.get(Navigator).show<MessengerScene>(<SceneSheet />, { kind: "sheet" });

const SceneSheet = observer(function SceneSheet() {
  const page = usePage();
  return (
    <SheetFrame title={t("分享到")}>
      <div className={styles.actions}>
        <ShareAction icon="weixin" label={t("微信好友")} onTap={() => page.close("session")} />
        <ShareAction icon="pengyouquan" label={t("朋友圈")} onTap={() => page.close("timeline")} />
      </div>
    </SheetFrame>
  );
});
