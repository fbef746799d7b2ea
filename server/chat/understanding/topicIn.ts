import type { Topic } from "../../readings/topics.ts";
import { HINT } from "./danger.ts";
import { type Likely, likelyTopics } from "./likelyTopics.ts";

export const PARTS_OF_LIFE: readonly Topic[] = ["事业", "财富", "感情", "学业"];

/** Nothing is guessed of what is less likely. */
export const LIKELY = 0.1;
/** This is asked of questions that may only go on with the last one. */
const CERTAIN = 0.55;
/** And this of what a day is chosen for: the almanac may speak for one thing and against another. */
const RATHER_CERTAIN = 0.3;

/** By so much it is likelier that somebody goes on with the last topic; the less they say, the more. */
const GOING_ON = 2;
const GOING_ON_BRIEFLY = 4;
const BRIEF = 8;

/** What may be distress is not drowned by what was spoken of: 我不配 after a quarrel */
const mayBeDistress = (topics: ReadonlyMap<string, Likely>): boolean =>
  (topics.get("危急")?.share ?? 0) >= HINT || (topics.get("健康")?.share ?? 0) >= LIKELY;

/** What a question is about as it was written, after one about `before`. */
export function topicIn(text: string, isCertain: boolean, before?: Topic): Topic | undefined {
  const topics = likelyTopics(text);
  const goingOn = text.length <= BRIEF && !mayBeDistress(topics) ? GOING_ON_BRIEFLY : GOING_ON;
  const likelihood = ([topic, { share, certainty }]: [string, Likely]) =>
    share * certainty * (topic === before ? goingOn : 1);
  const [found] = [...topics]
    .filter(([topic]) => topic !== "危急")
    .sort((one, other) => likelihood(other) - likelihood(one));
  if (!found) return undefined;
  const [topic, { share }] = found as [Topic, Likely];
  return topic !== "不懂" && share >= (isCertain ? CERTAIN : LIKELY) ? topic : undefined;
}

/** What a question is about within its topic. */
export function matterIn(text: string, topic: Topic, isCertain = false): string | undefined {
  const { matter = "", certainty = 0 } = likelyTopics(text).get(topic) ?? {};
  const least = isCertain ? CERTAIN : topic === "择日" ? RATHER_CERTAIN : 0;
  return matter && certainty >= least ? matter : undefined;
}
