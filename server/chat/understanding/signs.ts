import type { About } from "../../readings/Talk.ts";
import type { Topic } from "../../readings/topics.ts";

const SILENT = /[^\p{L}\p{N}]/gu;
/** Up to so many characters their number is a sign, too: mostly small talk is as short, and hardly an emergency. */
const LONG = 12;

/** What a text is read by: its characters, and each with the next one; ^ and $ are its ends. */
export function signsOf(text: string): string[] {
  const characters = [...text.replace(SILENT, "")];
  const pairs = ["^", ...characters].map((character, i) => character + (characters[i] ?? "$"));
  return [...new Set([...characters, ...pairs, `#${Math.min(characters.length, LONG)}`])];
}

/** 感情/争吵 */
export const labelOf = ({ topic, matter }: About): string => (matter ? `${topic}/${matter}` : topic);
export function aboutOf(label: string): About {
  const [topic, matter] = label.split("/");
  return { topic: topic as Topic, matter };
}
/** 感情 of 感情/争吵 */
export const topicOf = (label: string): Topic => label.split("/")[0] as Topic;

/** Nobody goes on with these, but with what was spoken of before them. */
export const ASIDE: readonly Topic[] = ["题外", "自己", "问候", "平安", "不懂"];
export const IN_DANGER: readonly Topic[] = ["危急", "急救"];
export const CLOSED: readonly Topic[] = [...IN_DANGER, ...ASIDE];

/** Whether a turn begins something new, or goes on with the topic of the talk or with its very matter. */
export const GOING_ON = ["new", "topic", "matter"] as const;
