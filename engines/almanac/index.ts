/**
 * The gods of a day and the activities that a day or a double hour favours or forbids.
 * Branches count from 子 = 0, pillars from 甲子 = 0. Answers are names, never indices:
 * the two calendar engines number the activities differently.
 */
import * as tables from "./tables.ts";

const godNames = tables.godNames.split(" ");
const activityNames = tables.activityNames.split(" ");
const gods = tables.gods.split(" ");
const dayActivities = tables.dayActivities.split(" ");
const hourActivities = tables.hourActivities.split(" ");

const place = (branch: number, dayPillar: number) => branch * 60 + dayPillar;

/** Each letter is a name: the 94 visible ASCII letters first, then those from 161 on. */
function unpack(letters: string | undefined, names: string[]): string[] {
  if (letters === undefined) throw new RangeError("no such branch or pillar");
  return Array.from(letters, (letter) => {
    const code = letter.charCodeAt(0);
    return names[code - (code < 127 ? 33 : 67)] as string;
  });
}

/** The gods of a day, good ones first, the weightiest first. */
export function dayGods(monthBranch: number, dayPillar: number): string[] {
  return unpack(gods[place(monthBranch, dayPillar)], godNames);
}

export function dayRecommends(monthBranch: number, dayPillar: number): string[] {
  return unpack(dayActivities[2 * place(monthBranch, dayPillar)], activityNames);
}

export function dayAvoids(monthBranch: number, dayPillar: number): string[] {
  return unpack(dayActivities[2 * place(monthBranch, dayPillar) + 1], activityNames);
}

export function hourRecommends(dayPillar: number, hourBranch: number): string[] {
  return unpack(hourActivities[2 * place(hourBranch, dayPillar)], activityNames);
}

export function hourAvoids(dayPillar: number, hourBranch: number): string[] {
  return unpack(hourActivities[2 * place(hourBranch, dayPillar) + 1], activityNames);
}
