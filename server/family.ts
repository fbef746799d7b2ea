import { Hono } from "hono";
import { FamilyMember, FamilyMemberSave } from "#contract/family.ts";
import { member } from "./account/sessions.ts";
import { gone, ok, refuse } from "./answer.ts";
import { input } from "./input.ts";
import type { Env } from "./Services.ts";
import { sql } from "./store/sql.ts";

const nobody = gone("该成员不存在或已删除");

/** The family tree that a member writes down. */
export const family = new Hono<Env>()
  .get("/member/family/tree/delete/:id", member, async (c) => {
    const deleted = await c.var.store.write(
      sql`delete from family where id = ${c.req.param("id")} and member = ${c.var.member}`,
    );
    return deleted ? ok(c) : refuse(c, nobody);
  })
  .get("/member/family/tree/:id", member, async (c) => {
    const [row] = await c.var.store.rows<{ body: string }>(
      sql`select body from family where id = ${c.req.param("id")} and member = ${c.var.member}`,
    );
    return row ? ok<FamilyMember>(c, FamilyMember.parse(JSON.parse(row.body))) : refuse(c, nobody);
  })
  .post("/member/family/tree/saveOrUpdate", member, input(FamilyMemberSave), async (c) => {
    const { id, key = null, ...person } = c.var.input;
    const body = JSON.stringify(person);
    const saved = await c.var.store.write(
      id
        ? sql`update family set body = ${body} where id = ${id} and member = ${c.var.member}`
        : sql`insert into family (member, key, body) values (${c.var.member}, ${key}, ${body})
              on conflict (member, key) do update set body = ${body}`,
    );
    return saved ? ok(c) : refuse(c, nobody);
  });
