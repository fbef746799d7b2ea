import type { UserInfo } from "#app/core/session/AuthController.ts";
import type { Profile } from "#contract/account.ts";
import { textOf } from "../textOf.ts";

/** What the member sees and changes on the profile page; what is not known is empty. */
export type OwnProfile = Pick<Profile, "nickname" | "gender" | "mobile" | "email" | "wxNickname">;

export const profileOf = (info: UserInfo = {}): OwnProfile => ({
  nickname: textOf(info.nickname),
  gender: textOf(info.gender),
  mobile: textOf(info.mobile),
  email: textOf(info.email),
  wxNickname: textOf(info.wxNickname),
});
