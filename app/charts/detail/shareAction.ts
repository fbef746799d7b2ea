import { t } from "#app/core/i18n/t.ts";
import type { VozSidebarAction } from "#app/widgets/voz/VozPageChrome.ts";

/** The entry of a menu that offers the chart as a picture. */
export const shareAction = (share: () => unknown): VozSidebarAction => ({
  label: t("分享好友"),
  icon: "assets/icons/fenxianghaoyou_icon.png",
  onTap: share,
});
