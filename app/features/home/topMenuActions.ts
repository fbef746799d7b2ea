import { Code } from "#app/core/Code.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { VozSidebarAction } from "#app/widgets/voz/VozPageChrome.ts";

/** Two more ways for births to come in: others fill them in, or a picture shows them. Both need an account. */
export const topMenuActions = (): VozSidebarAction[] => [
  {
    label: t("邀请填写"),
    icon: "assets/icons/yaoqingtx_icon.png",
    showLabel: true,
    onTap: forMembers(invite),
  },
  {
    label: t("识图导入"),
    icon: "assets/icons/paizhaotx_icon.png",
    showLabel: true,
    onTap: forMembers(() => locator.get(Navigator).push("/photo-fill")),
  },
];

const invitation = new Code(async () => (await import("#app/features/invitation/index.ts")).showInvitation);

const invite = async () => {
  await invitation.retry();
  if (invitation.part) await invitation.part();
  else SnackbarUtil.showError(t("网络连接失败，请检查网络设置"));
};

const forMembers = (action: () => unknown) => () =>
  locator.get(AuthController).hasLogin ? action() : void locator.get(Navigator).push("/login");
