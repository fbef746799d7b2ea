import { sentencesOf } from "../explain/sentencesOf.ts";
import { yearAt } from "../readings/moments.ts";
import { inOne, type Reading } from "../readings/Talk.ts";
import { withoutRepetition } from "../readings/told.ts";
import { topics } from "../readings/topics.ts";
import { isAlive } from "./audience.ts";
import type { Reader } from "./Reader.ts";

interface Finding {
  /** What it comes to, as a heading. */
  readonly title: string;
  readonly text: string;
}

/** What a topic tells of somebody, or a reading that only reports ask it for. */
export type Read = (topic: keyof typeof topics, reading?: Reading) => Finding;

/** Reads one topic after the other, and nothing twice. */
export function findings({ person, now }: Reader): Read {
  let told = "";
  return (topic, reading = topics[topic][""]) => {
    const { lead, rest = [] } = withoutRepetition(reading({ topic, question: "", person, told, now }), told, 0);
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
