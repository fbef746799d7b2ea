import { readFileSync } from "node:fs";
import { brotliDecompressSync } from "node:zlib";
import { atFirstUse } from "#engines/atFirstUse.ts";

/** These say nothing about what is asked. */
const EMPTY = /[^\p{L}\p{N}]|[那呢吗啊呀吧嘛]/gu;

/** What a question is read by: its characters, and each with the next one; ^ and $ are its ends. */
export function signsOf(text: string): string[] {
  const characters = [...text.replace(EMPTY, "")];
  const pairs = ["^", ...characters].map((character, i) => character + (characters[i] ?? "$"));
  return [...new Set([...characters, ...pairs])];
}

/** What `tools/learnQuestions.ts` writes: a line with this, and then for each sign a byte for each label. */
export interface Learnt {
  readonly signs: readonly string[];
  /** A topic, or one of its matters: 感情, 感情/争吵 */
  readonly labels: readonly string[];
}

/** By so much a sign speaks for a label, or against it, for each 1 of its byte. */
export const STEP = 0.5;

const learnt = atFirstUse(() => {
  const file = brotliDecompressSync(readFileSync(new URL("../data/learnt.br", import.meta.url)));
  const end = file.indexOf("\n");
  const { signs, labels }: Learnt = JSON.parse(file.toString("utf8", 0, end));
  const weights = new Int8Array(file.subarray(end + 1));
  const rows = new Map(signs.map((sign, i) => [sign, weights.subarray(i * labels.length, (i + 1) * labels.length)]));
  return { labels: labels.map((label) => label.split("/")), rows };
});

/** How likely a question is about a topic, with its likeliest matter and how certain that is within it. */
export interface Likely {
  readonly share: number;
  readonly matter: string;
  readonly certainty: number;
}

/** The last question: while it is understood it is asked about several times. */
let last: readonly [text: string, topics: ReadonlyMap<string, Likely>] = ["", new Map()];

/** The topics that a question may be about: first the one with the likeliest matter. Their shares are together 1. */
export function likelyTopics(text: string): ReadonlyMap<string, Likely> {
  if (text !== last[0]) last = [text, reckon(text)];
  return last[1];
}

function reckon(text: string): ReadonlyMap<string, Likely> {
  const { labels, rows } = learnt();
  const known = signsOf(text).flatMap((sign) => rows.get(sign) ?? []);
  const likelihoods = labels.map(([topic = "", matter = ""], i) => {
    let score = 0;
    for (const weights of known) score += weights[i] ?? 0;
    return { topic, matter, share: Math.exp((score * STEP) / Math.sqrt(known.length || 1)) };
  });
  const all = likelihoods.reduce((sum, { share }) => sum + share, 0);
  const shares = new Map<string, number>();
  for (const { topic, share } of likelihoods) shares.set(topic, (shares.get(topic) ?? 0) + share);
  const topics = new Map<string, Likely>();
  for (const { topic, matter, share } of likelihoods.sort((one, other) => other.share - one.share)) {
    const ofTopic = shares.get(topic) ?? 0;
    if (!topics.has(topic)) topics.set(topic, { share: ofTopic / all, matter, certainty: share / ofTopic });
  }
  return topics;
}
