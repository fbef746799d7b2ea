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
  const file = brotliDecompressSync(readFileSync(new URL("data/learnt.br", import.meta.url)));
  const end = file.indexOf("\n");
  const { signs, labels }: Learnt = JSON.parse(file.toString("utf8", 0, end));
  const weights = new Int8Array(file.subarray(end + 1));
  const rows = new Map(signs.map((sign, i) => [sign, weights.subarray(i * labels.length, (i + 1) * labels.length)]));
  return { labels, rows };
});

/** How likely each label is for a question: together 1. */
export function sharesIn(text: string): ReadonlyMap<string, number> {
  const { labels, rows } = learnt();
  const known = signsOf(text).flatMap((sign) => rows.get(sign) ?? []);
  const likelihoods = labels.map((_, i) => {
    const score = known.reduce((sum, weights) => sum + (weights[i] ?? 0), 0);
    return Math.exp((score * STEP) / Math.sqrt(known.length || 1));
  });
  const all = likelihoods.reduce((sum, each) => sum + each, 0);
  return new Map(labels.map((label, i) => [label, (likelihoods[i] ?? 0) / all]));
}
