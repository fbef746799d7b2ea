import { yearAt } from "../chat/moments.ts";
import type { Found, Talk } from "../chat/Talk.ts";
import { withoutRepetition } from "../chat/tell.ts";
import { sentencesOf } from "../explain/sentencesOf.ts";
import { isAlive } from "./audience.ts";
import type { Reader } from "./Reader.ts";

export interface Reading {
  /** What it comes to, as a heading. */
  readonly title: string;
  readonly text: string;
}

/** What 小岚师兄 says of the topics of a report, one after the other, and nothing twice. */
export function readings({ person, now }: Reader) {
  let told = "";
  return (topic: (talk: Talk) => Found): Reading => {
    const { answer } = topic({ topic: "性格", question: "", person, told, now });
    const [, lead = "", rest = ""] = /^\*\*(.+?)\*\* *(.*)$/s.exec(withoutRepetition(answer, told)) ?? [];
    told += answer;
    // A heading ends where the sentence takes breath; what follows opens the text.
    const [, title = lead, more = ""] = /^(.{4,}?)[：；](.+)$/.exec(lead) ?? [];
    // The dead need no advice, only what their chart says.
    const text = more + rest;
    return {
      title: title.replace(/。$/, ""),
      text: isAlive(person, yearAt(now)) ? text : (sentencesOf(text)[0] ?? ""),
    };
  };
}
