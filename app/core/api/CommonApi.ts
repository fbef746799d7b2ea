import { dioClient } from "#app/core/http/DioClient.ts";
import { GongchuangTeacher, UpgradeCheck } from "#contract/operation.ts";
import { listOf } from "#contract/tolerant.ts";

/** What concerns the app as a whole. */
export const CommonApi = {
  dict: () => dioClient.request(true, "/dict/all", { reads: true }),
  getAgreement: () => dioClient.request(false, "/sizhu/agreementUrl", { reads: true }),
  checkUpgrade: (data: object) =>
    dioClient.request(false, "/app/upgrade/check", { data, reads: true, answer: UpgradeCheck }),
  phoneInfo: (data: object) => dioClient.request(true, "/member/info/phoneInfo", { data }),
  getGongchuangTeachers: () =>
    dioClient.request(true, "/sizhu/gongchuang", { reads: true, showLoading: true, answer: listOf(GongchuangTeacher) }),
};
