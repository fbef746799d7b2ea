import { Hono } from "hono";
import { PiZhuSave, type ZhengyuArchive } from "#contract/ZhengyuArchive.ts";
import { member } from "../account/sessions.ts";
import { ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import { keepNotes, notesOf } from "../records/notes.ts";
import { addressIn } from "../records/places.ts";
import { noRecord, readRecord } from "../records/recordStore.ts";
import { recordAnswer } from "../records/StoredRecord.ts";
import type { Env } from "../Services.ts";
import { settingsOf } from "../settings.ts";

/** Charts of the seven luminaries are computed on the device; here are their births, and what is written beside them. */
export const zhengyu = new Hono<Env>()
  .get("/member/archive/zhengyu/:id", member, async (c) => {
    const found = await readRecord(c.var, c.req.param("id"));
    if (!found) return refuse(c, noRecord);
    // Nobody else's record has an id here.
    const piZhu = "id" in found ? ((await notesOf(c.var, found.id)).piZhu ?? "") : undefined;
    const answer = recordAnswer(found.record, await settingsOf(c.var));
    return ok<ZhengyuArchive>(c, { ...answer, birthAddress: addressIn(c.var.script, answer.birthAddress), piZhu });
  })
  .post("/member/archive/saveZhengYuPiZhu", member, input(PiZhuSave), async (c) => {
    const { memberArchiveId, piZhu } = c.var.input;
    return (await keepNotes(c.var, memberArchiveId, { piZhu })) ? ok(c) : refuse(c, noRecord);
  });
