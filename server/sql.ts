import type { InStatement, InValue } from "@libsql/client";

/** A statement whose values travel beside the text: sql`select * from member where id = ${id}`. */
export const sql = (text: TemplateStringsArray, ...args: InValue[]): InStatement => ({ sql: text.join("?"), args });
