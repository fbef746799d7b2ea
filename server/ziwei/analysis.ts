import { Hono } from "hono";
import { type ZiweiAnalysis, ZiweiAnalysisRequest } from "#contract/ziweiAnalysis.ts";
import { member } from "../account/sessions.ts";
import { ok } from "../answer.ts";
import { input } from "../input.ts";
import type { Env } from "../Services.ts";
import { inScript } from "../script/toTraditional.ts";
import { analysisOf } from "./analysisOf.ts";

export const ziweiAnalysis = new Hono<Env>().post(
  "/ziwei/analysis/overview",
  member,
  input(ZiweiAnalysisRequest),
  (c) => {
    const { script } = c.var;
    const texts = Object.entries(analysisOf(c.var.input)).map(([key, text]) => [key, inScript(script, text)]);
    return ok<ZiweiAnalysis>(c, Object.fromEntries(texts));
  },
);
