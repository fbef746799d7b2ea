import { sentencesOf } from "../explain/sentencesOf.ts";
import { yearAt } from "../readings/moments.ts";
import { inOne, type Reading } from "../readings/Talk.ts";
import { withoutRepetition } from "../readings/withoutRepetition.ts";
import { isAlive } from "./audience.ts";
import type { Reader } from "./Reader.ts";

export interface Finding {
  /** What it comes to, as a heading. */
  readonly title: string;
  readonly text: string;
}

/** What the topics of a report find, one after the other, and nothing twice. */
export function findings({ person, now }: Reader) {
  let told = "";
  return (reading: Reading): Finding => {
    const { lead, rest = [] } = withoutRepetition(reading({ topic: "性格", question: "", person, told, now }), told);
    told += inOne(lead) + rest.join("");
    const [title = "", more = ""] = [lead].flat();
    const text = [more, ...rest].join("");
    return {
      title: title.replace(/[，：；。]$/, ""),
      // The dead need no advice, only what their chart says.
      text: isAlive(person, yearAt(now)) ? text : (sentencesOf(text)[0] ?? ""),
    };
  };
}
