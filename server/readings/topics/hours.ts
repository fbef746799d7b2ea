import { EarthBranch, SixtyCycle } from "#engines/kairal/index.ts";
import { bestHour, luckyHours } from "../luckyHours.ts";
import { dayAt } from "../moments.ts";
import { numberOf } from "../numberOf.ts";
import { listed, type Readings, tellingFrom } from "../Talk.ts";
import { date } from "./days.ts";

const PART = "(凌晨|早上|早晨|清早|上午|中午|下午|傍晚|晚上|今晚|半夜|夜里)?";
/** Not 晚一点. */
const EVENING = /晚上|[今明后当]晚|夜里/;
const CLOCK = new RegExp(
  `${PART}的?(\\d{1,2}|十?[一二三四五六七八九十]|两)(?:(?<![好顺稳早晚快慢差前后多少大小远近有]一)点(?!儿)|[:：](?=\\d\\d))(?:半|[一二三]刻|(?:\\d{1,2}|[一二三四五六七八九十零]{1,3})分?)?`,
  "g",
);

interface Named {
  /** 八点半 */
  readonly text: string;
  /** 0 is 子时. */
  readonly hour: number;
}

/** Whether an hour of the clock is one after noon. Without a part of the day one to four are, and 晚上十二点 is midnight. */
function isLate(part: string, hour: number): boolean {
  if (/[下傍]/.test(part)) return hour < 12;
  if (part === "凌晨") return hour === 12;
  if (/[晚夜]/.test(part)) return hour > 4 && hour <= 12;
  return (!part || part === "中午") && hour > 0 && hour < 5;
}

/** The double hours that a question names, each once. */
function timesIn(question: string): readonly Named[] {
  const named = [...question.matchAll(CLOCK)].map(([text, part = EVENING.exec(question)?.[0] ?? "", hour = ""]) => {
    const number = numberOf(hour);
    return { text, hour: Math.floor((((number + (isLate(part, number) ? 12 : 0)) % 24) + 1) / 2) % 12 };
  });
  return named.filter(({ hour }, i) => named.findIndex((each) => each.hour === hour) === i);
}

/** What an answer about the hours of a day is made of. */
interface Known {
  /** What there is to say of the times that a question names: 八点半是辰时，正是吉时。 */
  readonly verdict: string;
  /** 1月5日白天的吉时是 */
  readonly on: string;
  /** The lucky hours by day: 7点到11点和15点到19点 */
  readonly lucky: string;
  /** 午时（11点至13点） */
  readonly best: string;
}

/** From 7 to 19 o'clock. */
const isByDay = (hour: number) => hour >= 4 && hour <= 9;

/** From 17 o'clock to midnight. */
const isInTheEvening = (hour: number) => hour >= 9;

/** 上午还是下午 */
const EITHER_HALF = /上午.{0,4}下午/;
/** By the hour that is the best while offices are open. */
const HALVES: Readonly<Record<string, string>> = {
  巳: "上午更好。",
  午: "中午前后最好。",
  未: "下午更好。",
  申: "下午更好。",
};

/** 八点半更好，在吉时里。 */
function verdictOn(named: readonly Named[], lucky: readonly number[]): string {
  const [best = named[0], ...others] = named.filter(({ hour }) => lucky.includes(hour));
  if (!best) return "";
  const isLucky = lucky.includes(best.hour);
  if (named.length > 1)
    return others.length + 1 === named.length && isLucky
      ? "都在吉时里，挑方便的那个。"
      : isLucky
        ? `${best.text}更好，在吉时里。`
        : "都不在吉时里，挑方便的那个就好，准时比吉时管用。";
  const branch = `${EarthBranch.fromIndex(best.hour)}时`;
  return isLucky
    ? `${best.text}是${branch}，正是吉时。`
    : `${best.text}是${branch}，不在吉时里，照样能办，准时比吉时管用。`;
}

/** Neighbours are one stretch. */
function stretchesOf(hours: readonly number[]): string[] {
  const starts = hours.filter((hour) => !hours.includes(hour - 1));
  const ends = hours.filter((hour) => !hours.includes(hour + 1));
  return starts.map((hour, i) => `${2 * hour - 1}点到${2 * (ends[i] ?? hour) + 1}点`);
}

const told = tellingFrom<Known>(({ person, question, time, now }) => {
  const day = time?.unit === "day" ? time.day : dayAt(now);
  const isEvening = EVENING.test(question) && luckyHours(day, now).some(isInTheEvening);
  const isOver = !isEvening && !luckyHours(day, now).some(isByDay);
  const asked = isOver ? day + 1 : day;
  const lucky = luckyHours(asked, now);
  const names = lucky.map((hour) => `${EarthBranch.fromIndex(hour)}时`);
  const stretches = stretchesOf(lucky.filter(isEvening ? isInTheEvening : isByDay));
  const best = isEvening ? "" : bestHour(asked, person.self, now);
  const on = isOver
    ? `今天白天的吉时已经过了，${date(asked)}是`
    : `${date(asked)}${isEvening ? "晚上" : "白天"}的吉时是`;
  return {
    known: {
      on,
      best,
      lucky: listed(stretches),
      verdict:
        (EITHER_HALF.test(question) && HALVES[best.charAt(0)]) || verdictOn(timesIn(question), luckyHours(asked, 0)),
    },
    steps: [`${SixtyCycle.ofDay(asked)}日，黄道吉时有${names.join("、")}。`],
    facts: [`${date(asked)}吉时：${stretches.join("、")}${best && `；办事首选${best}`}`],
  };
});

/** The lucky double hours of a day. */
export const hours: Readings = {
  "": told(({ on, lucky, best, verdict }) => {
    const all = `${on}${lucky}${best && `，办事首选${best}`}。`;
    return verdict ? [verdict, all] : [all, "要签字、谈事、出门，就往这几段里放；凑不上也不要紧，准时比吉时管用。"];
  }),
  睡觉: told(() => [
    "十一点前躺下最好，这不用看黄历。",
    "睡前一小时把手机放远一点，灯调暗，明天的事写在纸上就不用惦记了。",
    "真睡不着，起来坐一会儿再躺。",
  ]),
};
