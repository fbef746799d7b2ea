import type { Topic } from "../../readings/topics.ts";
import { learnt, STEP } from "./learnt.ts";
import { follow, heardFrom, KEPT, sharesOf } from "./minds.ts";
import { GOING_ON, signsOf } from "./signs.ts";

/** So much of what was said is still heard in the next turn, and half of it in the one after that. */
export const ECHO = 0.6;
export const FADING = 0.5;

/** What is kept in mind of a talk. */
export interface Course {
  /** What has been said still speaks for topics, and for going on. */
  readonly echo: Float32Array;
  readonly minds: readonly Float32Array[];
}

/** A turn as it is heard in its talk. */
export interface HeardTurn {
  /** How likely each topic is: together 1. */
  readonly topics: ReadonlyMap<Topic, number>;
  /** How likely each matter is by the words alone: 感情/争吵 */
  readonly labels: ReadonlyMap<string, number>;
  readonly course: Course;
}

/** The topics, the likeliest first. */
export const topicsIn = ({ topics }: HeardTurn): Topic[] =>
  [...topics].sort(([, one], [, other]) => other - one).map(([topic]) => topic);

/** What the signs of a text say of each answer. */
function spokenFor(text: string): Float32Array {
  const { width, bytes, rows } = learnt();
  const known = signsOf(text).flatMap((sign) => rows.get(sign) ?? []);
  const sums = new Float32Array(width);
  for (const row of known) for (let i = 0; i < width; i++) sums[i] = (sums[i] ?? 0) + (bytes[row + i] ?? 0);
  const loudness = STEP / Math.sqrt(known.length || 1);
  return sums.map((sum) => sum * loudness);
}

/** The last turn: while it is understood it is asked about several times. */
let latest: { readonly text: string; readonly course: Course | undefined; readonly heard: HeardTurn } | undefined;

/** Hears a turn after what was said before it. */
export function hear(text: string, course?: Course): HeardTurn {
  if (latest?.text !== text || latest.course !== course) latest = { text, course, heard: heardIn(text, course) };
  return latest.heard;
}

function heardIn(text: string, course: Course | undefined): HeardTurn {
  const { labels, topics, topicAt, minds } = learnt();
  const spoken = spokenFor(text);
  const later = spoken.subarray(labels.length + GOING_ON.length);
  const echo = course?.echo ?? new Float32Array(later.length);
  const words = sharesOf(spoken.slice(0, labels.length).map((sum, i) => sum + (echo[topicAt[i] ?? 0] ?? 0)));
  const goingOn = sharesOf(
    spoken.slice(labels.length, labels.length + GOING_ON.length).map((sum, i) => sum + (echo[topics.length + i] ?? 0)),
  );
  const shares = new Float32Array(topics.length + GOING_ON.length);
  words.forEach((share, i) => {
    const topic = topicAt[i] ?? 0;
    shares[topic] = (shares[topic] ?? 0) + share;
  });
  shares.set(goingOn, topics.length);
  const heard = heardFrom(shares);
  const thoughts = minds.map((mind, i) => follow(mind, heard, course?.minds[i] ?? new Float32Array(KEPT)));
  const shareOf = (i: number) => thoughts.reduce((sum, { shares }) => sum + (shares[i] ?? 0), 0) / minds.length;
  return {
    topics: new Map(topics.map((topic, i) => [topic, shareOf(i)])),
    labels: new Map(labels.map((label, i) => [label, words[i] ?? 0])),
    course: {
      echo: echo.map((sum, i) => FADING * sum + ECHO * (later[i] ?? 0)),
      minds: thoughts.map(({ now }) => now),
    },
  };
}
