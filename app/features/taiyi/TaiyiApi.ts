/*
 * Wraps the server's requests about stored moments, and names for most of them the shape in which
 * the answer is read. The index page starts records here, the record page lists and deletes them,
 * and a ShownMoment asks for readings and saves its texts.
 */
import { dioClient } from "#app/core/http/DioClient.ts";
import { Keyed } from "#app/core/http/Keyed.ts";
import { path } from "#app/core/http/path.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import {
  TaiyiReading,
  type TaiyiReadingRequest,
  TaiyiRecord,
  type TaiyiStartRequest,
  type TaiyiTextRequest,
} from "#contract/taiyi.ts";
import { listOf, text } from "#contract/tolerant.ts";

const keyed = new Keyed();

/** The moments that the server keeps, and what it reads in their charts. */
export const TaiyiApi = {
  /** Yields the id of the new record. */
  start: (start: TaiyiStartRequest) =>
    keyed.send(start, (data) =>
      dioClient.request(true, "/member/taiyi/start", { method: "POST", data, showLoading: true, answer: text }),
    ),
  getList: (pageNum: number, pageSize: number) =>
    dioClient.request(true, "/member/taiyi/list", {
      data: { pageNum, pageSize },
      reads: true,
      answer: listOf(TaiyiRecord),
    }),
  getDetail: (id: string) => dioClient.request(true, path`/member/taiyi/${id}`, { reads: true, answer: TaiyiRecord }),
  // Sends nothing by itself: the request leaves when `ask` is called. The key holds the method and
  // the offset but not the id, so it tells apart the questions about one record, not those about
  // two.
  getReading: (id: string, data: TaiyiReadingRequest): Question<TaiyiReading> => ({
    key: JSON.stringify(data),
    ask: () => dioClient.request(true, path`/member/taiyi/${id}/reading`, { data, reads: true, answer: TaiyiReading }),
  }),
  // Each draft of a ShownMoment sends just its own field, so saving the note does not carry the
  // matter along.
  update: (id: string, data: TaiyiTextRequest) =>
    dioClient.request(true, path`/member/taiyi/update/${id}`, { method: "POST", data }),
  delete: (id: string) =>
    dioClient.request(true, path`/member/taiyi/${id}`, { method: "DELETE", repeatAfterLogin: false }),
};
