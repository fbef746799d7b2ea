import type { WeeklyEnergyModel } from "#contract/energy.ts";
import { weekAround } from "#engines/days/index.ts";
import { profileOf, type WhoseDays } from "../almanac/whoseDays.ts";
import type { Script } from "../script/scriptOf.ts";
import { translated } from "../script/translated.ts";
import { meanOf, remindersOf, scoredDays, type Topic, timePeriodOf, topicText } from "./scoredDays.ts";

export function weekEnergy(day: number, person: WhoseDays, script: Script): WeeklyEnergyModel {
  const days = scoredDays(weekAround(day), person);
  const aspectOf = (topic: Topic) => ({
    title: person.stage === "over" ? "" : adviceFor(meanOf(days, topic)),
    content: topicText(days, topic, person),
  });
  return {
    ...profileOf(person),
    ...translated(script, {
      score: String(Math.round(meanOf(days, "score"))),
      timePeriod: timePeriodOf(days),
      caiYun: aspectOf("cyScore"),
      qingGan: aspectOf("qgScore"),
      shiYe: aspectOf("syScore"),
      liuRiReminderList: remindersOf(days),
    }),
  };
}

/** Each is true of about a third of all weeks. */
function adviceFor(mean: number): string {
  if (mean >= 63) return "顺势可为";
  return mean >= 56 ? "平稳推进" : "宜稳宜缓";
}
