import { EarthBranch, SixtyCycle } from "#engines/kairal/index.ts";
import { bestHour, luckyHours } from "../luckyHours.ts";
import { dayAt } from "../moments.ts";
import { listed, type Readings, tellingFrom } from "../Talk.ts";
import { date } from "./days.ts";

/** What an answer about the hours of a day is made of. */
interface Known {
  /** 1月5日白天的吉时是 */
  readonly on: string;
  /** The lucky hours by day: 7点到11点和15点到19点 */
  readonly lucky: string;
  /** 午时（11点至13点） */
  readonly best: string;
}

/** From 7 to 19 o'clock. */
const isByDay = (hour: number) => hour >= 4 && hour <= 9;

/** Neighbours are one stretch. */
function stretchesOf(hours: readonly number[]): string[] {
  const starts = hours.filter((hour) => !hours.includes(hour - 1));
  const ends = hours.filter((hour) => !hours.includes(hour + 1));
  return starts.map((hour, i) => `${2 * hour - 1}点到${2 * (ends[i] ?? hour) + 1}点`);
}

const told = tellingFrom<Known>(({ person, time, now }) => {
  const day = time?.unit === "day" ? time.day : dayAt(now);
  const isOver = !luckyHours(day, now).some(isByDay);
  const asked = isOver ? day + 1 : day;
  const lucky = luckyHours(asked, now);
  const names = lucky.map((hour) => `${EarthBranch.fromIndex(hour)}时`);
  const stretches = stretchesOf(lucky.filter(isByDay));
  const best = bestHour(asked, person.self, now);
  const on = isOver ? `今天白天的吉时已经过了，${date(asked)}是` : `${date(asked)}白天的吉时是`;
  return {
    known: { on, best, lucky: listed(stretches) },
    steps: [`${SixtyCycle.ofDay(asked)}日，黄道吉时有${names.join("、")}。`],
    facts: [`${date(asked)}吉时：${stretches.join("、")}${best && `；办事首选${best}`}`],
  };
});

/** The lucky double hours of a day. */
export const hours: Readings = {
  "": told(({ on, lucky, best }) => [
    `${on}${lucky}${best && `，办事首选${best}`}。`,
    "要签字、谈事、出门，就往这几段里放；凑不上也不要紧，准时比吉时管用。",
  ]),
  睡觉: told(() => [
    "十一点前躺下最好，这不用看黄历。",
    "睡前一小时把手机放远一点，灯调暗，明天的事写在纸上就不用惦记了。",
    "真睡不着，起来坐一会儿再躺。",
  ]),
};
