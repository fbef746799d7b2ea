import { matterOf } from "../../readings/matters.ts";
import { likelyTopics } from "./likelyTopics.ts";
import type { Understood } from "./Understood.ts";

/** Help is offered rather once too often: from this share of 危急 on nothing else is answered. */
const DANGER = 0.35;
/** From this one on an answer also says who listens. */
const WORRY = 0.15;
const SURELY = 0.6;

const dangerIn = (text: string): number => likelyTopics(text).get("危急")?.share ?? 0;

export const soundsDangerous = (text: string): boolean => dangerIn(text) >= DANGER;
export const isSurelyDanger = (text: string): boolean => dangerIn(text) >= SURELY;

/** Whether somebody may be in danger, whatever else they ask. */
export const soundsWorrying = (text: string): boolean => dangerIn(text) >= WORRY;

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = (asked: Understood): boolean =>
  asked.topic === "危急" || asked.isWorrying === true || matterOf(asked)?.grave === true;
