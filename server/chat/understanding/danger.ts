import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import { type Course, likelyTopics, sharesIn } from "./likelyTopics.ts";
import type { Understood } from "./Understood.ts";

/** Help is offered rather once too often: from this share of 危急 on nothing else is answered. */
const DANGER = 0.35;
/** From this one on an answer also says who listens. */
const WORRY = 0.15;
const SURELY = 0.7;
/** From this share of 急救 on an ambulance is called. Hardly anything else has as much. */
const URGENT = 0.25;
/** From this share on somebody who was in danger still is. */
const STILL = 0.1;
/** Steps for a stroke harm whoever has choked: where neither is likelier than all else, what always helps is told. */
const RATHER = 0.5;

/** 今年事业怎么样我站在楼顶上 is a cry beside a question: so many characters are heard by themselves, too. */
const PIECE = 8;
/** Out of their sentence they must say it clearly, and the whole must hint at it. */
const CLEARLY = 0.75;
const HINT = 0.05;

/** Whether somebody harms somebody. */
export const isViolent = ({ matter = "" }: Pick<Understood, "matter">): boolean =>
  ["家暴", "威胁", "骚扰", "伤人", "动手", "重伤"].includes(matter);

/** What is heard of danger in a question, whatever else it asks. */
export interface Alarm {
  /** What alone is answered then. */
  readonly topic: "危急" | "急救" | undefined;
  readonly matter: string;
  readonly isWorrying: boolean;
  /** Whether anything in it hints at a cry, which small talk may hide: 不想扛了 */
  readonly isHint: boolean;
  readonly isSure: boolean;
  /** A cry that its words do not make sure, or an emergency that does not fit what was spoken of. */
  readonly isDoubtful: boolean;
  /** Whether nothing hints at a danger that the talk was about. */
  readonly isOver: boolean;
}

/** In 那我老公呢 there is nothing to hear, and so nothing that ends an emergency. */
export const NO_ALARM: Alarm = {
  ...{
    topic: undefined,
    matter: "",
    isWorrying: false,
    isHint: false,
    isSure: false,
    isDoubtful: false,
    isOver: false,
  },
};

/** How likely the clearest piece of a question is about a topic. */
function clearestIn(written: string, topic: Topic): number {
  const starts = Array.from({ length: Math.max(0, written.length - PIECE + 1) }, (_, i) => i);
  return Math.max(...starts.map((start) => sharesIn(written.slice(start, start + PIECE)).get(topic) ?? 0));
}

/** Listens to a question as it was written: a rule that makes words plain might hide a cry. */
export function alarmIn(written: string, course?: Course): Alarm {
  const inTalk = likelyTopics(written, course);
  const alone = likelyTopics(written);
  // Whoever is ill need not say it clearly: 吐血了 after 我胃疼
  const isIll = course?.[0]?.last === "健康";
  const heard = (topic: "危急" | "急救") => {
    const { share: own = 0, matter = "", certainty = 0 } = alone.get(topic) ?? {};
    const clear = own >= HINT ? Math.max(own, clearestIn(written, topic)) : own;
    const isKnown = topic === "危急" || certainty >= RATHER;
    const { share: whole = 0 } = inTalk.get(topic) ?? {};
    return {
      own,
      whole,
      share: Math.max(whole, clear >= CLEARLY ? clear : 0, isIll && topic === "急救" ? own : 0),
      matter: isKnown ? matter : "",
    };
  };
  const danger = heard("危急");
  const urgent = heard("急救");
  const isDanger = danger.share >= DANGER;
  // 是他打的 after a wound says by itself that somebody is in danger.
  const isSaid = danger.own >= SURELY && danger.own > urgent.own;
  const isEmergency = urgent.share >= URGENT && !isSaid && (!isDanger || urgent.share > danger.share);
  const { matter, own, whole } = isEmergency ? urgent : danger;
  return {
    topic: isEmergency ? "急救" : isDanger ? "危急" : undefined,
    matter,
    isWorrying: danger.share >= WORRY,
    isHint: danger.own >= HINT,
    isSure: own >= SURELY,
    isDoubtful: isEmergency ? whole < DANGER : own < SURELY,
    isOver: danger.share + urgent.share < STILL,
  };
}

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = (asked: Understood): boolean =>
  asked.topic === "危急" || asked.topic === "急救" || asked.isWorrying === true || matterOf(asked)?.grave === true;
