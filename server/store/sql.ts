import type { InValue } from "@libsql/client";
import type { Page } from "#contract/paging.ts";

export interface Statement {
  readonly sql: string;
  readonly args: InValue[];
}

/**
 * A statement whose values travel beside the text: sql`select * from member where id = ${id}`. Another statement in the
 * place of a value becomes a part of this one.
 */
export const sql = (text: TemplateStringsArray, ...values: (InValue | Statement)[]): Statement => ({
  sql: String.raw({ raw: text }, ...values.map((value) => (isStatement(value) ? value.sql : "?"))),
  args: values.flatMap((value) => (isStatement(value) ? value.args : [value])),
});

const isStatement = (value: InValue | Statement): value is Statement =>
  typeof value === "object" && value !== null && "sql" in value;

/** Conditions that must all hold. */
export const allOf = (conditions: readonly Statement[]): Statement => ({
  sql: conditions.map((condition) => `(${condition.sql})`).join(" and ") || "true",
  args: conditions.flatMap(({ args }) => args),
});

/** Of all that is found only this page. */
export const only = ({ pageNum, pageSize }: Page): Statement =>
  sql`limit ${pageSize} offset ${(pageNum - 1) * pageSize}`;
