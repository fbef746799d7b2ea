import { readFileSync } from "node:fs";
import { brotliDecompressSync } from "node:zlib";
import { atFirstUse } from "#engines/atFirstUse.ts";
import { KEPT, type Mind } from "./minds.ts";
import { GOING_ON, topicOf } from "./signs.ts";

/** How much each sign speaks for a choice. */
export type Leanings = Readonly<Record<string, number>>;

/**
 * What `tools/learn.ts` writes: a line with this, then for each sign a byte for each label and each of GOING_ON, and for
 * each topic and GOING_ON in the turns after it; and at last the minds that follow a talk.
 */
export interface Learnt {
  readonly signs: readonly string[];
  /** A topic, or one of its matters: 感情, 感情/争吵 */
  readonly labels: readonly string[];
  readonly minds: number;
  /** Which of several times is asked about, and whose luck. */
  readonly times: Leanings;
  readonly people: Leanings;
}

/** By so much a sign speaks for an answer, or against it, for each 1 of its byte. */
export const STEP = 0.25;

export const learnt = atFirstUse(() => {
  const file = brotliDecompressSync(readFileSync(new URL("../data/learnt.br", import.meta.url)));
  const end = file.indexOf("\n");
  const { signs, labels, minds, times, people }: Learnt = JSON.parse(file.toString("utf8", 0, end));
  const topics = [...new Set(labels.map(topicOf))];
  const width = labels.length + topics.length + 2 * GOING_ON.length;
  const bytes = new Int8Array(file.buffer, file.byteOffset + end + 1, signs.length * width);
  const rest = new Float32Array(new Uint8Array(file.subarray(end + 1 + bytes.length)).buffer);
  const heard = 1 + topics.length + GOING_ON.length;
  const ends = [KEPT, 2 * KEPT, 2 * KEPT + topics.length].map((answers) => answers * (heard + KEPT));
  const [kept = 0, taken = 0, all = 0] = ends;
  // Otherwise it would be read as something else, and a cry for help be taken for small talk.
  if (rest.length !== minds * all) throw new Error("learnt.br is not of this code: run npx tsx tools/learn.ts");
  const mind = (i: number): Mind => {
    const own = rest.subarray(i * all, (i + 1) * all);
    return { keep: own.subarray(0, kept), take: own.subarray(kept, taken), think: own.subarray(taken) };
  };
  return {
    ...{ labels, topics, width, bytes, times, people },
    /** Where in these bytes the row of a sign begins. */
    rows: new Map(signs.map((sign, i) => [sign, i * width])),
    topicAt: labels.map((label) => topics.indexOf(topicOf(label))),
    minds: Array.from({ length: minds }, (_, i) => mind(i)),
  };
});
