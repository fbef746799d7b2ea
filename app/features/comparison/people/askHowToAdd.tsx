import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import styles from "./askHowToAdd.module.css";

/** Whether somebody new is entered or chosen from the list. */
export const askHowToAdd = () => locator.get(Navigator).show<"new" | "list">(<WaySheet />, { kind: "sheet" });

const WaySheet = observer(function WaySheet() {
  const page = usePage();
  return (
    <SheetFrame title={t("选择方式")}>
      <div className={styles.ways}>
        <button type="button" data-key="new" onClick={() => page.close("new")}>
          <AppImage src="assets/icons/xinjian_icon.png" width={40} height={40} />
          {t("新增档案")}
        </button>
        <button type="button" data-key="list" onClick={() => page.close("list")}>
          <AppImage src="assets/icons/xuanze_icon.png" width={40} height={40} />
          {t("从档案列表中选择")}
        </button>
      </div>
    </SheetFrame>
  );
});
