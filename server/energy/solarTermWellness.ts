import type { SolarTermNodeModel, SolarTermWellnessModel } from "#contract/energy.ts";
import { J2000 } from "#engines/civilCalendar/index.ts";
import { type SolarDay, type SolarTerm, Week } from "#engines/kairal/index.ts";
import { dateText } from "#engines/localTime/index.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";

/** The term in which a day lies, its neighbours, and what people do at that time. */
export function solarTermWellness(day: SolarDay): SolarTermWellnessModel {
  const term = day.getTerm();
  const [summary = "", nature, diet = ""] = paragraphsOf("hans", "solarTerms", term.getName()) ?? [];
  const pentad = day.getPhenology().getName();
  const { dailyRoutine, exercise, emotion, care } = seasonTexts(Math.floor((term.index - 3) / 6));
  return {
    previous: nodeOf(term.next(-1), day),
    selected: nodeOf(term, day),
    next: nodeOf(term.next(1), day),
    summary,
    overview: `${nature}${pentad}：${paragraphsOf("hans", "pentads", pentad)}`,
    ...{ dailyRoutine, diet, exercise, emotion },
    wellness: `${care}传统节令之说，不作医疗建议。`,
  };
}

/** What people do in spring (0), summer, autumn and winter. */
export function seasonTexts(season: number) {
  const name = ["春", "夏", "秋", "冬"].at(season) ?? "";
  const [dailyRoutine = "", exercise = "", emotion = "", care = ""] = paragraphsOf("hans", "solarTerms", name) ?? [];
  return { dailyRoutine, exercise, emotion, care };
}

function nodeOf(term: SolarTerm, day: SolarDay): SolarTermNodeModel {
  // A number, for the neighbour of the calendar's first term has no date in it.
  const first = J2000 + term.cursoryJulianDay;
  const isRunning = term.getName() === day.getTerm().getName();
  return {
    name: term.getName(),
    dateTime: dateText(first),
    week: `星期${new Week(first + 1)}`,
    desc: distance(day.getDayNumber() - first, isRunning),
  };
}

function distance(days: number, isRunning: boolean): string {
  if (isRunning) return `第${days + 1}天`;
  return days > 0 ? `${days}天前` : `${-days}天后`;
}
