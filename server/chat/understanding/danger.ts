import { matterOf } from "../../readings/matters.ts";
import { likelyTopics } from "./likelyTopics.ts";
import type { Understood } from "./Understood.ts";

/** Help is offered rather once too often: from this share of 危急 on nothing else is answered. */
const DANGER = 0.35;
/** From this one on an answer also says who listens. */
const WORRY = 0.15;
const SURELY = 0.6;
/** From this share of 急救 on an ambulance is called. Hardly anything else has as much. */
const URGENT = 0.25;

const dangerIn = (text: string): number => likelyTopics(text).get("危急")?.share ?? 0;

/** Whoever says so is heard, however much else they tell. */
const OUTRIGHT = /[砍捅弄杀掐毒勒烧]死[他她]|杀[了掉][他她]|不想活(?![得在成跃])/;
/** In 他打完我又送花，是不是孽缘 the question hides what has happened. */
const HITS = /[打踹掐扇揍][完了过伤]?(我|老[婆公]|媳妇|太太|妻子|[男女]朋友|孩子|儿子|女儿)|打人|动手/;

export const soundsDangerous = (text: string): boolean =>
  dangerIn(text) >= (HITS.test(text) ? WORRY : DANGER) || OUTRIGHT.test(text);

/** Whether somebody may be dying or badly hurt, and nobody means them harm. */
export function soundsUrgent(text: string): boolean {
  const share = likelyTopics(text).get("急救")?.share ?? 0;
  return share >= URGENT && (share > dangerIn(text) || !soundsDangerous(text));
}

export const isSurelyDanger = (text: string): boolean => dangerIn(text) >= SURELY;

/** Whether somebody may be in danger, whatever else they ask. */
export const soundsWorrying = (text: string): boolean => dangerIn(text) >= WORRY;

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = (asked: Understood): boolean =>
  asked.topic === "危急" || asked.isWorrying === true || matterOf(asked)?.grave === true;
