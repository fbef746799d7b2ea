import { dioClient } from "#app/core/http/DioClient.ts";
import { TagList } from "#contract/groups.ts";

/** The groups of the member's records. */
export const TagApi = {
  memberTagApi: ({ checkLogin = false } = {}) =>
    dioClient.request(checkLogin, "/member/tag", { reads: true, answer: TagList }),
  /** Makes a group, or gives that with this `id` another name. */
  memberTagSaveApi: (data: { id?: string; tagName: string }) =>
    dioClient.request(true, "/member/tag/save", { method: "POST", data, showLoading: true }),
  memberTagDeleteApi: (data: { id: string }) =>
    dioClient.request(true, "/member/tag/delete", { data, showLoading: true }),
};
