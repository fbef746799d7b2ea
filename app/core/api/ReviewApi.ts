import { dioClient } from "#app/core/http/DioClient.ts";

/** When the user may be asked to review the app. */
export const ReviewApi = {
  canPopup: () => dioClient.request(false, "/app/review/popup/canPopup", { reads: true }),
  recordPopup: (data: object) => dioClient.request(false, "/app/review/popup/record", { method: "POST", data }),
  detailPageEnterRecord: (archiveId: string) =>
    dioClient.request(false, "/member/archive/detailPageEnterRecord", { data: { archiveId } }),
};
