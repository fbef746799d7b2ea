import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { LiuyaoDetailModel, LiuyaoRecordItem, type LiuyaoStartRequest } from "#contract/liuyao.ts";
import { listOf, text } from "#contract/tolerant.ts";

/** The casts that the server keeps. */
export const LiuyaoApi = {
  /** Yields the id of the new record. */
  start: (request: LiuyaoStartRequest) =>
    dioClient.request(true, "/member/liuyao/start", { method: "POST", data: request, answer: text }),
  getDetail: (id: string) =>
    dioClient.request(true, path`/member/liuyao/${id}`, { reads: true, answer: LiuyaoDetailModel }),
  getList: (pageNum: number, pageSize: number) =>
    dioClient.request(true, "/member/liuyao/list", {
      data: { pageNum, pageSize },
      reads: true,
      answer: listOf(LiuyaoRecordItem),
    }),
  saveNote: (id: string, note: string) =>
    dioClient.request(true, path`/member/liuyao/note/${id}`, { method: "POST", data: { note }, showLoading: true }),
  delete: (id: string) =>
    dioClient.request(true, path`/member/liuyao/${id}`, { method: "DELETE", repeatAfterLogin: false }),
};
