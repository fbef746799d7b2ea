import { dioClient } from "#app/core/http/DioClient.ts";
import { LoginAnswer, Profile } from "#contract/account.ts";
import { text } from "#contract/tolerant.ts";

/** What a login by a code for a mobile number sends; the two ids wait for a number to be bound to them. */
interface MobileLogin {
  mobile: string;
  code: string;
  wxInfoId?: string;
  appleInfoId?: string;
}

const logIn = (path: string, data: object) =>
  dioClient.request(false, path, { method: "POST", data, showLoading: true, answer: LoginAnswer });

/** The account's own server calls. Deletion, logout and a change of number are never repeated for a new session. */
export const UserApi = {
  memberInfo: () => dioClient.request(false, "/member/info/baseInfo", { reads: true, answer: Profile }),

  sendCode: (data: { mobile: string }) => dioClient.request(false, "/sms/code", { data }),
  login: (data: MobileLogin) => logIn("/sms/login", data),
  sendEmailCode: (data: { email: string }) => dioClient.request(false, "/email/code", { data }),
  emailLogin: (data: { email: string; code: string }) => logIn("/email/login", data),
  fastLogin: (data: { token: string; gyuid: string }) => logIn("/oneClick/login", data),
  wxopenLogin: (data: { code: string }) => dioClient.request(false, "/wxopen/login", { data, answer: LoginAnswer }),

  /** Answers the name that the messenger knows. */
  bindWx: (data: { code: string }) => dioClient.request(true, "/member/info/bindWx", { data, answer: text }),
  unBindWx: () => dioClient.request(true, "/member/info/unBindWx"),
  updateMemberInfo: (data: { nickname: string } | { gender: string }) =>
    dioClient.request(true, "/member/info/updateBaseInfo", { data }),

  memberSendCode: () => dioClient.request(true, "/member/info/sendCode"),
  /** Answers a certificate for the change of number. */
  memberMobileCheck: (data: { code: string }) =>
    dioClient.request(true, "/member/info/mobileCheck", { data, repeatAfterLogin: false, answer: text }),
  updateMobile: (data: { mobile: string; code: string; cert: string }) =>
    dioClient.request(true, "/member/info/updateMobile", { data, repeatAfterLogin: false }),
  logoff: () => dioClient.request(true, "/member/info/logoff", { repeatAfterLogin: false }),
  /** Without the login check: who is logged out already need not log in for it. And nobody waits long to get out. */
  logout: () => dioClient.request(false, "/logout", { showLoading: true, connectTimeout: 2500, receiveTimeout: 2500 }),
};
