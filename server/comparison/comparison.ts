import { Hono } from "hono";
import {
  ComparisonKind,
  ComparisonListRequest,
  type ComparisonRecord,
  type HepanDetailVo,
  HepanStart,
  HepanUpdate,
  MultiStart,
} from "#contract/comparison.ts";
import { member } from "../account/sessions.ts";
import { gone, ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import { noRecord } from "../records/recordStore.ts";
import type { Env } from "../Services.ts";
import { settingsOf } from "../settings.ts";
import { findComparison, keepNotes, listComparisons, removeComparison, startComparison } from "./comparisonStore.ts";
import { compositeOf } from "./compositeOf.ts";

const noComparison = gone("记录不存在或已删除");

/** Several births side by side: a composite that answers a question, or a set of charts. */
export const comparison = new Hono<Env>()
  .post("/member/hepan/start", member, input(HepanStart), async (c) => {
    const { archiveIdList, questionType } = c.var.input;
    const id = await startComparison(c.var, "hepan", archiveIdList, questionType);
    return id ? ok(c, id) : refuse(c, noRecord);
  })
  .post("/member/multi/start", member, input(MultiStart), async (c) => {
    const id = await startComparison(c.var, "multi", c.var.input.archiveIdList);
    return id ? ok(c, id) : refuse(c, noRecord);
  })
  .get("/member/:kind{hepan|multi}/list", member, input(ComparisonListRequest), async (c) =>
    ok<ComparisonRecord[]>(c, await listComparisons(c.var, ComparisonKind.parse(c.req.param("kind")), c.var.input)),
  )
  .get("/member/hepan/detail/:id{\\d+}", member, async (c) => {
    const found = await findComparison(c.var, "hepan", c.req.param("id"));
    if (!found) return refuse(c, noComparison);
    const { record, notes, people } = found;
    const { id, questionType } = record;
    return ok<HepanDetailVo>(c, { id, questionType, ...notes, ...compositeOf(people, await settingsOf(c.var)) });
  })
  .get("/member/multi/detail/:id{\\d+}", member, async (c) => {
    const found = await findComparison(c.var, "multi", c.req.param("id"));
    return found ? ok<ComparisonRecord>(c, found.record) : refuse(c, noComparison);
  })
  .post("/member/hepan/update", member, input(HepanUpdate), async (c) =>
    (await keepNotes(c.var, c.var.input)) ? ok(c) : refuse(c, noComparison),
  )
  .get("/member/:kind{hepan|multi}/delete/:id{\\d+}", member, async (c) => {
    const { kind, id } = c.req.param();
    return (await removeComparison(c.var, ComparisonKind.parse(kind), id)) ? ok(c) : refuse(c, noComparison);
  });
