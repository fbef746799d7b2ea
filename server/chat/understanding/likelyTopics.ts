import { readFileSync } from "node:fs";
import { brotliDecompressSync } from "node:zlib";
import { atFirstUse } from "#engines/atFirstUse.ts";
import type { Topic } from "../../readings/topics.ts";
import {
  ASIDE,
  after,
  type Before,
  IN_DANGER,
  type Learnt,
  SAME,
  STEP,
  signsOf,
  signsOfTalk,
  topicOf,
} from "./signs.ts";

const learnt = atFirstUse(() => {
  const file = brotliDecompressSync(readFileSync(new URL("../data/learnt.br", import.meta.url)));
  const end = file.indexOf("\n");
  const { signs, labels }: Learnt = JSON.parse(file.toString("utf8", 0, end));
  const weights = new Int8Array(file.subarray(end + 1));
  const width = labels.length + SAME.length;
  const rows = new Map(signs.map((sign, i) => [sign, weights.subarray(i * width, (i + 1) * width)]));
  return { labels, topics: labels.map(topicOf), width, rows };
});

/** How likely a question is about a topic, with its likeliest matter and how certain that is within it. */
interface Likely {
  readonly share: number;
  readonly matter: string;
  readonly certainty: number;
}

/** What a talk may have been about, and how likely each is: often only the next question shows it. */
export type Course = readonly (Before & { readonly share: number })[];

/** So seldom a danger that was heard is none. */
const FALSE_ALARM = 0.05;

/** The course of a talk once it is answered: a danger that was heard is gone on with, and none that was not. */
export function answered(danger: string | undefined, course: Course): Course {
  const harmless = course.filter(({ last }) => !IN_DANGER.includes(last));
  const all = harmless.reduce((sum, { share }) => sum + share, 0);
  const left = danger ? FALSE_ALARM : 1;
  const others = harmless.map((each) => ({ ...each, share: (left * each.share) / all }));
  return danger ? [{ ...after(danger, undefined), share: 1 - left }, ...others] : others;
}

/** A question as it is heard in its talk. */
interface InTalk {
  /** The topics that it may be about. Their shares are together 1. */
  readonly topics: ReadonlyMap<Topic, Likely>;
  /** What the talk may be about from now on. */
  readonly course: Course;
}

const NEW: Course = [];

/** The last question: while it is understood it is asked about several times. */
let latest: { readonly text: string; readonly course: Course; readonly heard: InTalk } | undefined;

/** Hears a question after what the talk may have been about. */
export function hear(text: string, course = NEW): InTalk {
  if (latest?.text !== text || latest.course !== course) latest = { text, course, heard: reckon(text, course) };
  return latest.heard;
}

export const likelyTopics = (text: string, course = NEW): ReadonlyMap<Topic, Likely> => hear(text, course).topics;

/** The likeliest of them. Whether somebody is in danger is asked before. */
export function likeliest(topics: InTalk["topics"]): { topic: Topic; matter: string | undefined } {
  const [found] = [...topics]
    .filter(([topic]) => topic !== "危急")
    .sort(([, one], [, other]) => other.share - one.share);
  const [topic, { matter }] = found ?? ["不懂" as const, { matter: "" }];
  return { topic, matter: matter || undefined };
}

/** How many times likelier signs make each label, and at the end going on. */
function oddsOf(signs: readonly string[]): Float64Array {
  const { width, rows } = learnt();
  const known = signs.flatMap((sign) => rows.get(sign) ?? []);
  const scores = new Float64Array(width);
  for (const weights of known) for (let i = 0; i < width; i++) scores[i] = (scores[i] ?? 0) + (weights[i] ?? 0);
  return scores.map((score) => Math.exp((score * STEP) / Math.sqrt(known.length || 1)));
}

/** There are few of them. */
const oddsOfTalks = new Map<string, Float64Array>();
function oddsAfter(before: Before): Float64Array {
  const signs = signsOfTalk(before);
  const odds = oddsOfTalks.get(`${signs}`) ?? oddsOf(signs);
  oddsOfTalks.set(`${signs}`, odds);
  return odds;
}

/** The odds of each label, with those of going on where it is what was open. */
function withSame(odds: Float64Array, open: string | undefined): Float64Array {
  const { labels, topics } = learnt();
  if (!open) return odds.subarray(0, labels.length);
  const [sameTopic = 1, sameMatter = 1] = odds.subarray(labels.length);
  const openTopic = topicOf(open);
  return odds
    .subarray(0, labels.length)
    .map((each, i) => each * (topics[i] === openTopic ? sameTopic : 1) * (labels[i] === open ? sameMatter : 1));
}

const sumOf = (numbers: Float64Array): number => numbers.reduce((sum, each) => sum + each, 0);

/** How likely each label is: together 1. */
function likelihoodsOf(odds: Float64Array): Float64Array {
  const all = sumOf(odds);
  return odds.map((each) => each / all);
}

function sharesOf(likelihoods: Float64Array): ReadonlyMap<string, number> {
  const shares = new Map<string, number>();
  learnt().topics.forEach((topic, i) => {
    shares.set(topic, (shares.get(topic) ?? 0) + (likelihoods[i] ?? 0));
  });
  return shares;
}

/** How likely a text by itself is about each topic. */
export const sharesIn = (text: string): ReadonlyMap<string, number> =>
  sharesOf(likelihoodsOf(withSame(oddsOf(signsOf(text)), undefined)));

/** Words also tell what was spoken of before them, but less than they tell of themselves. */
const HINDSIGHT = 0.5;

/** How likely each thing still is that the talk may have been about, and each label after it. */
function fitting(words: Float64Array, course: Course) {
  const each = course.map((before) => {
    const expected = likelihoodsOf(withSame(oddsAfter(before), before.open));
    const odds = withSame(words, before.open).map((odd, i) => odd * (expected[i] ?? 0));
    return { before, likelihoods: likelihoodsOf(odds), share: before.share * sumOf(odds) ** HINDSIGHT };
  });
  const all = each.reduce((sum, { share }) => sum + share, 0);
  return each.map((one) => ({ ...one, share: one.share / all }));
}

/** So many things are kept in mind, and none that is less likely. */
const KEPT = 4;
const LEAST = 1e-3;

/** What says so clearly what it is about needs no talk to be understood: 今年冲太岁吗 after a day to move. */
const CLEAR = 0.8;
const isClear = (likelihoods: Float64Array): boolean =>
  learnt().topics.some((topic, i) => (likelihoods[i] ?? 0) >= CLEAR && ![...ASIDE, "运势"].includes(topic));

function reckon(text: string, course: Course): InTalk {
  const { labels, topics } = learnt();
  const words = oddsOf(signsOf(text));
  const alone = { before: undefined, likelihoods: likelihoodsOf(withSame(words, undefined)), share: 1 };
  const isInDanger = course.some(({ last }) => IN_DANGER.includes(last));
  const isNew = course.length === 0 || (!isInDanger && isClear(alone.likelihoods));
  const likelihoods = new Float64Array(labels.length);
  const next = new Map<string, Course[number]>();
  for (const { before, likelihoods: own, share } of isNew ? [alone] : fitting(words, course))
    own.forEach((likelihood, i) => {
      const part = share * likelihood;
      likelihoods[i] = (likelihoods[i] ?? 0) + part;
      if (part < LEAST) return;
      const now = after(labels[i] ?? "", before);
      const key = `${now.open} ${now.last}`;
      next.set(key, { ...now, share: part + (next.get(key)?.share ?? 0) });
    });
  const shares = sharesOf(likelihoods);
  const found = new Map<Topic, Likely>();
  topics.forEach((topic, i) => {
    const share = shares.get(topic) ?? 0;
    const certainty = (likelihoods[i] ?? 0) / share;
    if (certainty > (found.get(topic)?.certainty ?? -1))
      found.set(topic, { share, matter: labels[i]?.slice(topic.length + 1) ?? "", certainty });
  });
  return { topics: found, course: [...next.values()].sort((one, other) => other.share - one.share).slice(0, KEPT) };
}
