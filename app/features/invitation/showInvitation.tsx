import { IndexApi } from "#app/core/api/IndexApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { ShareDialog } from "#app/widgets/share/ShareDialog.tsx";
import { EXPIRED } from "#contract/HttpResult.ts";
import { TOO_MANY } from "#contract/invitation.ts";
import { InvitationCard } from "./InvitationCard.tsx";
import { offerNotifications } from "./offerNotifications.ts";

/** Offers a card by which others fill in their births for the member. */
export async function showInvitation() {
  const navigator = locator.get(Navigator);
  const { top } = navigator;
  LoadingOverlay.show(t("邀请卡片生成中"));
  const { code, msg, data } = await IndexApi.archiveInvitationAdd();
  LoadingOverlay.hide();
  // Who turned back from the login page, or went elsewhere, is left alone.
  if (code === EXPIRED || navigator.top !== top) return;
  if (!data?.qrcode) return SnackbarUtil.showError(code === TOO_MANY ? msg : t("邀请卡生成失败"));
  await ShareDialog.show({
    content: <InvitationCard invitation={data} />,
    width: 327,
    height: 600,
    fileNamePrefix: "Qelvo_invite",
    pixelRatio: 3,
    note: msg,
  });
  await offerNotifications();
}
