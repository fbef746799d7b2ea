import { readFileSync } from "node:fs";
import { brotliDecompressSync } from "node:zlib";
import { atFirstUse } from "#engines/atFirstUse.ts";

/** These say nothing about what is asked. */
const EMPTY = /[^\p{L}\p{N}]|[那呢吗啊呀吧嘛]/gu;

/** Up to so many characters their number is a sign, too: mostly small talk is as short, and hardly an emergency. */
const SHORT = 6;

/** What a question is read by: its characters, and each with the next one; ^ and $ are its ends. */
export function signsOf(text: string): string[] {
  const characters = [...text.replace(EMPTY, "")];
  const pairs = ["^", ...characters].map((character, i) => character + (characters[i] ?? "$"));
  const length = characters.length <= SHORT ? [`#${characters.length}`] : [];
  return [...new Set([...characters, ...pairs, ...length])];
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

/** How likely a text is about each label: together 1. */
function likelihoodsOf(text: string): Float64Array {
  const { labels, rows } = learnt();
  const known = signsOf(text).flatMap((sign) => rows.get(sign) ?? []);
  const scores = new Float64Array(labels.length);
  for (const weights of known) for (let i = 0; i < scores.length; i++) scores[i] = (scores[i] ?? 0) + (weights[i] ?? 0);
  const parts = scores.map((score) => Math.exp((score * STEP) / Math.sqrt(known.length || 1)));
  const all = parts.reduce((sum, part) => sum + part, 0);
  return parts.map((part) => part / all);
}

function sharesOf(likelihoods: Float64Array): ReadonlyMap<string, number> {
  const shares = new Map<string, number>();
  learnt().labels.forEach(([topic = ""], i) => {
    shares.set(topic, (shares.get(topic) ?? 0) + (likelihoods[i] ?? 0));
  });
  return shares;
}

/** How likely a text is about each topic. */
export const sharesIn = (text: string): ReadonlyMap<string, number> => sharesOf(likelihoodsOf(text));

function reckon(text: string): ReadonlyMap<string, Likely> {
  const likelihoods = likelihoodsOf(text);
  const shares = sharesOf(likelihoods);
  const matters = learnt().labels.map(([topic = "", matter = ""], i) => ({ topic, matter, own: likelihoods[i] ?? 0 }));
  const topics = new Map<string, Likely>();
  for (const { topic, matter, own } of matters.sort((one, other) => other.own - one.own)) {
    const share = shares.get(topic) ?? 0;
    if (!topics.has(topic)) topics.set(topic, { share, matter, certainty: own / share });
  }
  return topics;
}
