import { dioClient } from "#app/core/http/DioClient.ts";

/** What a login by a code for a mobile number sends; the two ids wait for a number to be bound to them. */
interface MobileLogin {
  mobile: string;
  code: string;
  wxInfoId?: string;
  appleInfoId?: string;
}

/** The account's own server calls. Deletion, logout and a change of number are never repeated for a new session. */
export const UserApi = {
  memberInfo: () => dioClient.request(false, "/member/info/baseInfo", { reads: true }),

  sendCode: (data: { mobile: string }) => dioClient.request(false, "/sms/code", { data }),
  login: (data: MobileLogin) => dioClient.request(false, "/sms/login", { method: "POST", data, showLoading: true }),
  sendEmailCode: (data: { email: string }) => dioClient.request(false, "/email/code", { data }),
  emailLogin: (data: { email: string; code: string }) =>
    dioClient.request(false, "/email/login", { method: "POST", data, showLoading: true }),
  fastLogin: (data: { token: string; gyuid: string }) =>
    dioClient.request(false, "/oneClick/login", { method: "POST", data, showLoading: true }),
  wxopenLogin: (data: { code: string }) => dioClient.request(false, "/wxopen/login", { data }),

  bindWx: (data: { code: string }) => dioClient.request(true, "/member/info/bindWx", { data }),
  unBindWx: () => dioClient.request(true, "/member/info/unBindWx"),
  updateMemberInfo: (data: { nickname: string } | { gender: string }) =>
    dioClient.request(true, "/member/info/updateBaseInfo", { data }),

  memberSendCode: () => dioClient.request(true, "/member/info/sendCode"),
  memberMobileCheck: (data: { code: string }) =>
    dioClient.request(true, "/member/info/mobileCheck", { data, repeatAfterLogin: false }),
  updateMobile: (data: { mobile: string; code: string; cert: string }) =>
    dioClient.request(true, "/member/info/updateMobile", { data, repeatAfterLogin: false }),
  logoff: () => dioClient.request(true, "/member/info/logoff", { repeatAfterLogin: false }),
  /** Without the login check: who is logged out already need not log in for it. And nobody waits long to get out. */
  logout: () => dioClient.request(false, "/logout", { showLoading: true, connectTimeout: 2500, receiveTimeout: 2500 }),
};
