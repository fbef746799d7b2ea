import phrases from "../readings/data/phrases.json" with { type: "json" };
import { isWarning, textFor } from "../readings/matters.ts";
import { type Found, inOne } from "../readings/Talk.ts";
import { inAddress, inTurn, isNewIn } from "../readings/told.ts";
import type { Topic } from "../readings/topics.ts";
import { isGrave } from "./understanding/danger.ts";
import { isAsking, isCorrecting } from "./understanding/isAsking.ts";
import type { Heard } from "./understanding/Understood.ts";

/** Greetings may be the same each time. What helps in danger is. */
const UNNOTICED: readonly Topic[] = ["问候", "不懂"];

const isTold = ({ lead, rest = [] }: Found, heard: Heard): boolean =>
  !isGrave(heard) &&
  !UNNOTICED.includes(heard.topic) &&
  [inOne(lead), ...rest].every((text) => !text || !isNewIn(heard.told, text));

/** Whoever says the very same again wants an answer, too. */
const wantsAnswer = ({ question, told }: Heard): boolean =>
  isAsking(question) || told.split("\n").includes(inAddress(question));

/** Whether somebody who asks would hear only what they have heard: they may mean something else. */
export const isInVain = (found: Found, heard: Heard): boolean =>
  isTold(found, heard) && !isWarning(inOne(found.lead)) && isAsking(heard.question);

/**
 * Where there is nothing new to say, whoever only tells more is listened to. Whoever asks hears the same once more, and
 * then, or if they were taken wrong, is asked what they mean.
 */
export function again(found: Found, heard: Heard): Found {
  if (!isTold(found, heard)) return found;
  const { question, told } = heard;
  const lead = `还是那句话，${inOne(found.lead)}`;
  if (isWarning(lead)) return { ...found, lead };
  if (!wantsAnswer(heard)) return { lead: inTurn(phrases.listening, told) };
  return isNewIn(told, lead) && !isCorrecting(question)
    ? { ...found, lead }
    : { lead: textFor({ ...heard, topic: "自己", matter: "没答好" }) };
}
