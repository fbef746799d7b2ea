/** One of several who learn to follow talks, from what others have heard in talks that they had not read. */
import { parentPort, workerData } from "node:worker_threads";
import { follow, KEPT, type Mind } from "../../server/chat/understanding/minds.ts";
import { shuffled } from "./shuffled.ts";

export interface Followed {
  readonly heard: Float32Array;
  /** Which topic it is about. */
  readonly topic: number;
}

export interface TalksTask {
  readonly seed: number;
  readonly talks: readonly (readonly Followed[])[];
  readonly topics: number;
}

const RATE = 0.005;
/** So many talks are read before anything is mended. */
const AT_ONCE = 16;
/** Weights shrink a little. */
const SHRINKING = 1e-4;

/** Weights that are mended by how the errors of late went (Adam). */
class Part {
  readonly values: Float32Array;
  readonly errors: Float32Array;
  readonly #course: Float32Array;
  readonly #size: Float32Array;
  #times = 0;

  constructor(length: number, scale: number, random: () => number) {
    this.values = new Float32Array(length).map(() => scale * (2 * random() - 1));
    this.errors = new Float32Array(length);
    this.#course = new Float32Array(length);
    this.#size = new Float32Array(length);
  }

  mend(rate: number): void {
    const { values, errors } = this;
    this.#times++;
    const [young, younger] = [1 - 0.9 ** this.#times, 1 - 0.999 ** this.#times];
    for (let i = 0; i < values.length; i++) {
      const error = (errors[i] ?? 0) / AT_ONCE;
      const course = 0.9 * (this.#course[i] ?? 0) + 0.1 * error;
      const size = 0.999 * (this.#size[i] ?? 0) + 0.001 * error * error;
      this.#course[i] = course;
      this.#size[i] = size;
      const value = values[i] ?? 0;
      values[i] = value - rate * (course / young / (Math.sqrt(size / younger) + 1e-8) + SHRINKING * value);
    }
    errors.fill(0);
  }

  /** Notes the errors of what came of these values, and gives what is wrong with those from some place on. */
  blame(outcome: Float32Array, values: Float32Array, from: number): Float32Array {
    const width = values.length;
    const blamed = new Float32Array(width - from);
    const { values: own, errors } = this;
    for (let row = 0; row < outcome.length; row++) {
      const error = outcome[row] ?? 0;
      const first = row * width;
      for (let i = 0; i < width; i++) errors[first + i] = (errors[first + i] ?? 0) + error * (values[i] ?? 0);
      for (let i = from; i < width; i++) blamed[i - from] = (blamed[i - from] ?? 0) + error * (own[first + i] ?? 0);
    }
    return blamed;
  }
}

function learn({ seed, talks, topics }: TalksTask): Mind {
  let state = seed * 7919 + 1;
  const random = () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
  const heardWidth = talks[0]?.[0]?.heard.length ?? 0;
  const width = heardWidth + KEPT;
  const scale = 0.8 / Math.sqrt(width);
  const keep = new Part(KEPT * width, scale, random);
  const take = new Part(KEPT * width, scale, random);
  const think = new Part(topics * width, 0.05, random);
  // At first each topic is what its words say.
  for (let topic = 0; topic < topics; topic++) think.values[topic * width + 1 + topic] = 3;
  const mind: Mind = { keep: keep.values, take: take.values, think: think.values };

  function learnFrom(talk: readonly Followed[]) {
    let now = new Float32Array(KEPT);
    const steps = talk.map(({ heard }) => {
      const before = now;
      const step = follow(mind, heard, before);
      now = step.now;
      return { ...step, before };
    });
    let wrongLater: Float32Array = new Float32Array(KEPT);
    for (let i = steps.length - 1; i >= 0; i--) {
      const step = steps[i];
      if (!step) continue;
      const { all, kept, taken, known, shares, before } = step;
      shares[talk[i]?.topic ?? 0] = (shares[talk[i]?.topic ?? 0] ?? 0) - 1;
      const wrong = think.blame(shares, known, heardWidth);
      const [ofKept, ofTaken] = [new Float32Array(KEPT), new Float32Array(KEPT)];
      for (let at = 0; at < KEPT; at++) {
        const [share, value] = [kept[at] ?? 0, taken[at] ?? 0];
        const error = (wrong[at] ?? 0) + (wrongLater[at] ?? 0);
        wrong[at] = error * share;
        ofKept[at] = error * ((before[at] ?? 0) - value) * share * (1 - share);
        ofTaken[at] = error * (1 - share) * (1 - value * value);
      }
      const [byKeeping, byTaking] = [keep.blame(ofKept, all, heardWidth), take.blame(ofTaken, all, heardWidth)];
      for (let at = 0; at < KEPT; at++) wrong[at] = (wrong[at] ?? 0) + (byKeeping[at] ?? 0) + (byTaking[at] ?? 0);
      wrongLater = wrong;
    }
  }

  const all = talks.length / AT_ONCE;
  let read = 0;
  for (const talk of shuffled(talks, seed * 1000 + 1)) {
    learnFrom(talk);
    read++;
    if (read % AT_ONCE > 0) continue;
    const rate = RATE * Math.max(0.05, 1 - read / AT_ONCE / all);
    for (const part of [keep, take, think]) part.mend(rate);
  }
  return mind;
}

if (parentPort) parentPort.postMessage(learn(workerData as TalksTask));
