import { locator } from "#app/core/locator.ts";
import { AuthController, type UserInfo } from "#app/core/session/AuthController.ts";

/** Whether the member was appointed as a co-creation astrologer. */
export const MemberUtil = {
  get isAstrologer(): boolean {
    return locator.has(AuthController) && MemberUtil.isAstrologerFromInfo(locator.get(AuthController).userInfo);
  },

  isAstrologerFromInfo: (info: UserInfo | undefined): boolean =>
    [true, 1, "1", "true"].includes(info?.isAstrologer as never),
};
