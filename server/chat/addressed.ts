import { type Found, inOne } from "../readings/Talk.ts";
import type { Heard } from "./understanding/Understood.ts";

/** 您 is the member, and so is 我 in what to ask next; anybody else is spoken of. */
export const inThirdPerson = (text: string, { person, isSelf }: Heard, who: "您" | "我" = "您"): string =>
  person.isOwn || isSelf ? text : text.replaceAll(who, person.gender === 1 ? "她" : "他");

/** What a chart tells, to the member, or of whom it is. */
export function addressed(found: Found, heard: Heard): Found {
  const inWords = (text: string) => inThirdPerson(text, heard);
  const { lead, rest = [], table } = found;
  return {
    ...found,
    lead: inWords(inOne(lead)),
    rest: rest.map(inWords),
    ...(table && { table: { head: table.head.map(inWords), rows: table.rows.map((row) => row.map(inWords)) } }),
  };
}
