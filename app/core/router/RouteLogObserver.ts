import { platform } from "#app/platform/platform.ts";
import type { NavigatorObserver } from "./Navigator.ts";
import type { Page } from "./Page.ts";

// Parameters may name a person.
const nameOf = ({ name }: Page) => name?.split("?")[0] ?? "弹窗";

export const RouteLogObserver: NavigatorObserver = {
  didPush: (page) => platform.log(`📍 打开: ${nameOf(page)}`),
  didPop: (page) => platform.log(`📍 关闭: ${nameOf(page)}`),
};
