import type { Topic } from "../../readings/topics.ts";
import { bare } from "./bare.ts";
import { type HeardTurn, hear } from "./hear.ts";
import { IN_DANGER, signsOf, topicOf } from "./signs.ts";

/** Hardly any text that was learnt from has more signs. */
const LONG = 100;
/** People part sentences by commas and blanks, too. The shortest stand with the next one. */
const SENTENCE = /.{6,}?(?:[，,。！？!?；;\s]|$)|.+$/gs;
/** Whoever parts none is heard in pieces of so many characters, and a new one begins after each few. */
const PIECE = 20;
const STEP = 4;
const UNPARTED = 30;
/** Without its story a sentence sounds graver than it is: this power of its share counts. */
const SOBER = 4;

function piecesOf(sentence: string): string[] {
  if (sentence.length <= UNPARTED) return [sentence];
  const count = 1 + Math.ceil((sentence.length - PIECE) / STEP);
  return Array.from({ length: count }, (_, i) => sentence.slice(i * STEP, i * STEP + PIECE));
}

const dangerOf = ({ topics }: HeardTurn): number => IN_DANGER.reduce((sum, topic) => sum + (topics.get(topic) ?? 0), 0);

/**
 * Whether somebody is in danger a long text does not say as a whole: all that its words hint at adds up to a cry for help,
 * and a true one is lost among them. So the gravest of its sentences tells, each heard alone and with the next one.
 */
export function listenClosely(text: string): (heard: HeardTurn) => HeardTurn {
  if (signsOf(text).length <= LONG) return (heard) => heard;
  const sentences = text.match(SENTENCE) ?? [text];
  const gravest = sentences
    .flatMap((each, i) => [...piecesOf(each), each + (sentences[i + 1] ?? "")])
    .map((each) => hear(bare(each)))
    .reduce((one, other) => (dangerOf(other) > dangerOf(one) ? other : one));
  return (heard) => graveAs(gravest, heard);
}

function graveAs(gravest: HeardTurn, heard: HeardTurn): HeardTurn {
  const danger = dangerOf(gravest);
  // All shares are still together 1.
  const [grave, others] = [
    danger ** (SOBER - 1),
    (1 - danger ** SOBER) / Math.max(1 - dangerOf(heard), Number.EPSILON),
  ];
  const shareOf = (topic: Topic, share: number) =>
    IN_DANGER.includes(topic) ? grave * (gravest.topics.get(topic) ?? 0) : others * share;
  const matters = [...gravest.labels].filter(([label]) => IN_DANGER.includes(topicOf(label)));
  return {
    topics: new Map([...heard.topics].map(([topic, share]) => [topic, shareOf(topic, share)])),
    labels: new Map([...heard.labels, ...matters]),
    course: heard.course,
  };
}
