import type { Topic } from "../../readings/topics.ts";
import type { HeardTurn } from "./hear.ts";
import { aboutOf, labelOf, topicOf } from "./signs.ts";
import type { Understood } from "./Understood.ts";

/** A matter stays until another one is clearly spoken of: by so much it is likelier than its words make it. */
const STAYING = 20;
const LEAST = 0.01;

/** The matter of a topic that is meant, and how certain that is within the topic. */
export function matterIn(topic: Topic, { labels }: HeardTurn, last: Understood | undefined) {
  const own = [...labels].filter(([label]) => topicOf(label) === topic);
  const all = own.reduce((sum, [, share]) => sum + share, 0);
  // What was put right has no course any more.
  const open = last?.topic === topic && last.course ? labelOf(last) : undefined;
  const weighed = own.map(([label, share]) => {
    const likelihood = share / all + LEAST;
    return { label, likelihood: label === open ? STAYING * likelihood : likelihood };
  });
  const sum = weighed.reduce((sum, { likelihood }) => sum + likelihood, 0);
  const { label = "", likelihood = 0 } = weighed.toSorted((one, other) => other.likelihood - one.likelihood)[0] ?? {};
  return { matter: aboutOf(label).matter, certainty: likelihood / sum };
}
