/*
 * Describes each request about comparisons to dioClient: path, data and, where one is read, the
 * shape of the answer. Starting, listing and deleting take the kind as a part of the path. The
 * details have a method each, because their answers differ in shape.
 */
import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { type ComparisonKind, ComparisonRecord, HepanDetailVo } from "#contract/comparison.ts";
import { listOf, text } from "#contract/tolerant.ts";

/** Composites and sets of charts, which the server keeps. */
export const ComparisonApi = {
  /** Yields the id. The same start is the same comparison. */
  start: (kind: ComparisonKind, archiveIdList: readonly string[], questionType: string) =>
    dioClient.request(true, path`/member/${kind}/start`, {
      method: "POST",
      data: { archiveIdList, ...(kind === "hepan" && { questionType }) },
      answer: text,
      showLoading: true,
    }),
  // One page of the comparisons of a kind, read as a list of ComparisonRecord, the shape that
  // getMultiPanDetail reads singly.
  getList: (kind: ComparisonKind, pageNum: number, pageSize: number) =>
    dioClient.request(true, path`/member/${kind}/list`, {
      data: { pageNum, pageSize },
      reads: true,
      answer: listOf(ComparisonRecord),
    }),
  getHepanDetail: (id: string) =>
    dioClient.request(true, path`/member/hepan/detail/${id}`, { reads: true, answer: HepanDetailVo }),
  getMultiPanDetail: (id: string) =>
    dioClient.request(true, path`/member/multi/detail/${id}`, { reads: true, answer: ComparisonRecord }),
  /** What is missing stays as it is. */
  updateHepan: (id: string, notes: { generalComment?: string; commentDetail?: string }) =>
    dioClient.request(true, "/member/hepan/update", { method: "POST", data: { id, ...notes } }),
  // Changes what the server keeps, although the id travels in the path, and so does not carry the
  // reads mark of the queries above.
  delete: (kind: ComparisonKind, id: string) =>
    dioClient.request(true, path`/member/${kind}/delete/${id}`, { repeatAfterLogin: false }),
};
