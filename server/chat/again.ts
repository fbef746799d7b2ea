import phrases from "../readings/data/phrases.json" with { type: "json" };
import { isWarning, textFor } from "../readings/matters.ts";
import { type Found, inOne } from "../readings/Talk.ts";
import { inAddress, inTurn, isNewIn } from "../readings/told.ts";
import type { Topic } from "../readings/topics.ts";
import { isGrave } from "./understanding/danger.ts";
import { isAsking, isCorrecting } from "./understanding/isAsking.ts";
import { IN_DANGER } from "./understanding/signs.ts";
import type { Heard } from "./understanding/Understood.ts";

/** What helps in danger is said each time, and so may greetings be. */
const UNNOTICED: readonly Topic[] = [...IN_DANGER, "问候", "不懂"];

const isTold = ({ lead, rest = [] }: Found, { topic, isUrgent, told }: Heard): boolean =>
  !UNNOTICED.includes(topic) && !isUrgent && [inOne(lead), ...rest].every((text) => !text || !isNewIn(told, text));

/** Whether somebody who asks would hear only what they have heard: they may mean something else. */
export const isInVain = (found: Found, heard: Heard): boolean =>
  isTold(found, heard) && !isGrave(heard) && !isWarning(inOne(found.lead)) && isAsking(heard.question);

/** Whoever tells something, and asks nothing, is listened to; and hears who else does, if it weighs on them. */
export const listening = (heard: Heard): string =>
  isGrave(heard) ? phrases.listening[0] + inTurn(phrases.listeners, heard.told) : inTurn(phrases.listening, heard.told);

/**
 * Where there is nothing new to say, whoever only tells more is listened to. Whoever asks hears the same once more, and
 * then, or if they were taken wrong, is asked what they mean.
 */
export function again(found: Found, heard: Heard): Found {
  if (!isTold(found, heard)) return found;
  const { question, told } = heard;
  const lead = `还是那句话，${inOne(found.lead)}`;
  if (isWarning(lead)) return { ...found, lead };
  // Whoever says the very same again wants an answer, too.
  if (!isAsking(question) && !told.split("\n").includes(inAddress(question))) return { lead: listening(heard) };
  if (isGrave(heard)) return found;
  return isNewIn(told, lead) && !isCorrecting(question)
    ? { ...found, lead }
    : { lead: textFor({ ...heard, topic: "自己", matter: "没答好" }) };
}
