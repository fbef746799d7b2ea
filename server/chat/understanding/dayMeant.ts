import type { AskedTime } from "../../readings/moments.ts";
import type { Topic } from "../../readings/topics.ts";
import { withoutTime } from "./timeIn.ts";
import type { Understood } from "./Understood.ts";

/** The last question for a day. */
export const choiceIn = (last: Understood | undefined) => (last?.topic === "择日" ? last : last?.choice);

/** A day has its colours, its hours and its directions. */
export const OF_DAYS: readonly Topic[] = ["五行", "时辰", "方位"];

/** The question for a day that 那天 means, and its time; or the day that was spoken of, and else the time that is `kept`. */
export function dayMeant(
  text: string,
  topic: Topic,
  { last, open, kept }: Readonly<Record<"last" | "open", Understood | undefined>> & { kept: AskedTime | undefined },
): Pick<Understood, "time" | "before"> {
  const isThatDay = topic !== "择日" && /[那这当]天/.test(text);
  const choice = isThatDay || (kept && OF_DAYS.includes(topic)) ? choiceIn(last) : undefined;
  const isOnlyDay = isThatDay && open?.time?.unit === "day" && !open.orTime;
  return { time: isOnlyDay ? open.time : (choice?.time ?? kept), before: choice };
}

const WHICH_OF_TWO =
  /^(那|到底|这|你?就说|你?直接说)*(两个?(天|日子)?)?(哪个(?!月)|哪一?天更|选哪[天个]|[选挑]一个|比)/;

/** 哪个更好 after one day and another for the same. */
export function bothDays(text: string, last: Understood | undefined): Pick<Understood, "time" | "orTime"> | undefined {
  // 挑一个周末 asks for neither.
  if (!WHICH_OF_TWO.test(text) || withoutTime(text) !== text) return undefined;
  if (last?.orTime) return { time: last.time, orTime: last.orTime };
  const before = last?.choice;
  const areDays = last?.time?.unit === "day" && before?.time?.unit === "day" && last.time.day !== before.time.day;
  return areDays && last.matter === before.matter ? { time: before.time, orTime: last.time } : undefined;
}
