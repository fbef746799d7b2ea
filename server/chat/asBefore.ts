import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf } from "../readings/matters.ts";
import { asksWhether, type Found, inOne } from "../readings/Talk.ts";
import { inAddress, inTurn, isNewIn } from "../readings/told.ts";
import type { Topic } from "../readings/topics.ts";
import { isGrave } from "./understanding/danger.ts";
import type { Heard } from "./understanding/Understood.ts";

/** Greetings may be the same each time. */
const UNNOTICED: readonly Topic[] = ["问候", "不懂"];

/** Whom to call, to see a doctor and to send nobody money is worth saying again. */
const HELPS = /(?<!\d)(?:1[12][09]|12\d{3}|96110)(?!\d)|看医生|医院|骗|不转/;
/** 我问的是搭伙 and 问你烧不烧衣服，没问梦 */
const CORRECTS = /[问说讲]的[就可]?是|问你|没问|不是[问说讲]/;
const REQUESTS =
  /[？?呢不]$|吗|行不|^[再请那你]?(?:说|讲|起|取|挑|选|换|推荐|写|编|列|排)|怎|什么|啥|咋|如何|哪|谁|几|多[少久]|真的|假的|[帮给]我|[列排]一?[下个]|(?:^|[你您])就[要说选挑]|看看|算/;

/** Whether something is asked, and not only told. */
export const isAsking = (question: string): boolean =>
  CORRECTS.test(question) || asksWhether(question) || REQUESTS.test(question);

/** To whoever only tells something. */
export const listening = (told: string): string => inTurn(phrases.listening, told);

/** 票都买了 after a day that the almanac warns of. */
const isHardToChange = ({ lead }: Found, { topic }: Heard): boolean =>
  topic === "择日" && /不太适合|最好换一天/.test(inOne(lead));
const anyway = (told: string): string => inTurn(matterOf({ topic: "自己", matter: "日子改不了" })?.any ?? [], told);

const wordsOf = ({ lead, rest = [] }: Found): readonly string[] => [inOne(lead), ...rest].filter(Boolean);
const isHelp = (found: Found): boolean => HELPS.test(wordsOf(found).join(""));

function isTold(found: Found, heard: Heard): boolean {
  if (isGrave(heard) || UNNOTICED.includes(heard.topic)) return false;
  return !wordsOf(found).some((text) => isNewIn(heard.told, text));
}

/** Whether somebody who asks would hear only what they have heard: they may mean something else. */
export const isInVain = (found: Found, heard: Heard): boolean =>
  isTold(found, heard) && !isHelp(found) && isAsking(heard.question);

/**
 * Where there is nothing new to say: whoever asks once more hears so, whoever asks on or was taken wrong is asked what they
 * mean, and whoever tells more of it is listened to.
 */
export function asBefore(found: Found, heard: Heard): Found {
  if (!isTold(found, heard)) return found;
  const { told, question } = heard;
  const { steps = [], facts = [], rest = [] } = found;
  const again = `还是那句话，${inOne(found.lead)}`;
  const isSame = told.split("\n").includes(inAddress(question));
  if (isSame || isHelp(found)) return { ...found, lead: again };
  if (!isAsking(question)) return { lead: isHardToChange(found, heard) ? anyway(told) : listening(told), facts };
  // What the chart tells answers 我问的是什么时候, too; words of advice do not. Nor does it help a third time.
  if (rest.some(Boolean) && isNewIn(told, again)) return { ...found, lead: again };
  const inShort = again.slice(0, again.indexOf("。") + 1);
  if (!CORRECTS.test(question) && isNewIn(told, inShort)) return { lead: inShort, steps, facts };
  return { lead: inTurn(matterOf({ topic: "自己", matter: "没答好" })?.any ?? [], told), facts };
}
