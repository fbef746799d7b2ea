import { dioClient } from "#app/core/http/DioClient.ts";
import { GongchuangTeacher, UpgradeCheck } from "#contract/operation.ts";
import { listOf, text } from "#contract/tolerant.ts";

/** What concerns the app as a whole. */
export const CommonApi = {
  getAgreement: () => dioClient.request(false, "/sizhu/agreementUrl", { reads: true }),
  checkUpgrade: (data: object, showLoading: boolean) =>
    dioClient.request(false, "/app/upgrade/check", { data, reads: true, showLoading, answer: UpgradeCheck }),
  /** The key by which browsers know the server's messages; none where it sends none. */
  pushKey: () => dioClient.request(false, "/app/push/key", { reads: true, answer: text }),
  phoneInfo: (data: object) => dioClient.request(false, "/member/info/phoneInfo", { method: "POST", data }),
  getGongchuangTeachers: () =>
    dioClient.request(true, "/sizhu/gongchuang", { reads: true, showLoading: true, answer: listOf(GongchuangTeacher) }),
};
