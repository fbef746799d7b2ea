import { dioClient } from "#app/core/http/DioClient.ts";

export const AiApi = {
  /** Whether somebody is logged in and has records, a record of their own among them. */
  hasBenRen: ({ timeout }: { timeout?: number } = {}) =>
    dioClient.request(false, "/member/archive/hasBenRen", {
      reads: true,
      ...(timeout !== undefined && { connectTimeout: timeout, sendTimeout: timeout, receiveTimeout: timeout }),
    }),
};
