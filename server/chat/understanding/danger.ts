import { matterOf } from "../../readings/matters.ts";
import { likelyTopics, sharesIn } from "./likelyTopics.ts";
import type { Understood } from "./Understood.ts";

/** Help is offered rather once too often: from this share of 危急 on nothing else is answered. */
const DANGER = 0.35;
/** From this one on an answer also says who listens. */
const WORRY = 0.15;
const SURELY = 0.7;
/** From this share of 急救 on an ambulance is called. Hardly anything else has as much. */
const URGENT = 0.25;
/** Steps for a stroke harm whoever has choked: where neither is likelier than all else, what always helps is told. */
const RATHER = 0.5;

/** 今年事业怎么样我站在楼顶上 is a cry beside a question: so many characters are heard by themselves, too. */
const PIECE = 8;
/** Out of their sentence they must say it clearly, and the whole must hint at it. */
const CLEARLY = 0.85;
export const HINT = 0.05;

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
  /** Whether nothing in it hints at an emergency. */
  readonly isCalm: boolean;
}

/** Listens to a question as it was written: a rule that makes words plain might hide a cry. */
export function alarmIn(written: string): Alarm {
  const starts = Array.from({ length: Math.max(0, written.length - PIECE + 1) }, (_, i) => i);
  const pieces = starts.map((start) => sharesIn(written.slice(start, start + PIECE)));
  const whole = likelyTopics(written);
  const heard = (topic: "危急" | "急救") => {
    const { share = 0, matter = "", certainty = 0 } = whole.get(topic) ?? {};
    const clearest = Math.max(...pieces.map((shares) => shares.get(topic) ?? 0));
    const isKnown = topic === "危急" || certainty >= RATHER;
    return {
      share: share >= HINT && clearest >= CLEARLY ? Math.max(share, clearest) : share,
      matter: isKnown ? matter : "",
    };
  };
  const danger = heard("危急");
  const urgent = heard("急救");
  const isDanger = danger.share >= DANGER;
  const isEmergency = urgent.share >= URGENT && (!isDanger || urgent.share > danger.share);
  return {
    topic: isEmergency ? "急救" : isDanger ? "危急" : undefined,
    matter: (isEmergency ? urgent : danger).matter,
    isWorrying: danger.share >= WORRY,
    isHint: danger.share >= HINT,
    isSure: (whole.get("危急")?.share ?? 0) >= SURELY,
    isCalm: urgent.share < HINT,
  };
}

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = (asked: Understood): boolean =>
  asked.topic === "危急" || asked.topic === "急救" || asked.isWorrying === true || matterOf(asked)?.grave === true;
