/*
 * Renders a found answer as Markdown: the lead, then quotations, running text and a table as
 * blocks.
 */
import { type Found, inOne, type Quotation, type Table } from "../readings/Talk.ts";

const quoted = ({ text, source }: Quotation) => `> ${text}\n>\n> ——${source}`;

const row = (cells: readonly string[]) => `| ${cells.join(" | ")} |`;
const tabled = ({ head, rows }: Table) => [row(head), row(head.map(() => "---")), ...rows.map(row)].join("\n");

export const list = (items: readonly string[]) => items.map((item) => `- ${item}`).join("\n");

/** An answer as the app shows it: what answers the question stands out. */
export function inMarkdown({ lead, rest = [], quotations = [], table }: Found): string {
  const text = rest.join("");
  const blocks = [...quotations.map(quoted), text, table ? tabled(table) : ""].filter(Boolean);
  const answer = inOne(lead);
  if (blocks.length === 0) return answer;
  // Text that comes first goes on in the line of the bold lead; a quotation or table needs a blank
  // line before it.
  return `**${answer}**${blocks[0] === text ? " " : "\n\n"}${blocks.join("\n\n")}`;
}
