import type { LiuyaoStartRequest } from "#contract/liuyao.ts";

/** What the pages of a cast by shaking hand to each other. It stands in no address. */
export type LiuyaoQuestion = Pick<LiuyaoStartRequest, "question" | "date" | "calendarType">;
