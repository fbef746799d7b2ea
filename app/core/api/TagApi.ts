import { dioClient } from "#app/core/http/DioClient.ts";

/** The groups of the member's records. */
export const TagApi = {
  memberTagApi: () => dioClient.request(false, "/member/tag", { reads: true }),
};
