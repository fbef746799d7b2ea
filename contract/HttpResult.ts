import { z } from "#contract/zod.ts";

/** The envelope around every answer of the server. */
export const HttpResult = z.object({
  /** 200 on success, 403 when the session is no longer valid, -1 when the device itself failed to get an answer. */
  code: z.int(),
  success: z.boolean(),
  /** What the user may read. */
  msg: z.string(),
  data: z.unknown().optional(),
  /** The HTTP status of a failed call, when there was one. */
  httpStatusCode: z.int().optional(),
});
export type HttpResult = z.infer<typeof HttpResult>;
