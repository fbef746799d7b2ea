import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { KxianData } from "#contract/lifeCurve.ts";
import { truth } from "#contract/tolerant.ts";

export const LifeCurveApi = {
  /** Whether somebody has asked for the curve of a record before. */
  hasKline: (archiveId: string) =>
    dioClient.request(true, path`/member/archive/hask/${archiveId}`, { reads: true, answer: truth }),
  kxian: (archiveId: string) =>
    dioClient.request(true, "/member/archive/kxian", { data: { archiveId }, reads: true, answer: KxianData }),
  /** Only whose curve it would be. */
  person: (archiveId: string) =>
    dioClient.request(true, "/member/archive/kxian", { data: { archiveId, head: 1 }, reads: true, answer: KxianData }),
};
