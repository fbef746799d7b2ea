import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { bestHour } from "../../energy/bestHour.ts";
import { dayAt } from "../moments.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";
import { date } from "./days.ts";

/** The lucky double hours of a day. */
export function hours({ person, question, time, now }: Talk): Found {
  const day = time?.unit === "day" ? time.day : dayAt(now);
  const [year, month, ofMonth] = fromDayNumber(day);
  const { hourFortunes } = buildSnapshot({ year, month, day: ofMonth, hour: 12, minute: 0, second: 0 });
  const lucky = hourFortunes.flatMap(({ isLucky }, hour) => (isLucky && hour >= 4 && hour <= 11 ? [hour] : []));
  // Neighbours are one stretch.
  const starts = lucky.filter((hour) => !lucky.includes(hour - 1));
  const ends = lucky.filter((hour) => !lucky.includes(hour + 1));
  const stretches = starts.map((hour, i) => `${2 * hour - 1}点到${2 * (ends[i] ?? hour) + 1}点`);
  const best = bestHour(SixtyCycle.ofDay(day), person.self);
  const steps = [
    `${SixtyCycle.ofDay(day)}日，黄道吉时有${hourFortunes
      .filter(({ isLucky }) => isLucky)
      .map(({ name }) => `${name.charAt(1)}时`)
      .join("、")}。`,
  ];
  const facts = [`${date(day)}吉时：${stretches.join("、")}；最合本人：${best}`];
  if (/睡/.test(question))
    return {
      answer: `${bold("十一点前躺下最好，这不用看黄历。")} 睡前一小时把手机放远一点，灯调暗，明天的事写在纸上就不用惦记了。真睡不着，起来坐一会儿再躺。`,
      steps,
      facts,
    };
  return {
    answer: [
      bold(`${date(day)}白天的吉时是${listed(stretches)}。`),
      ` 对您来说，${best}最顺手。`,
      "要签字、谈事、出门，就往这几段里放；凑不上也不要紧，准时比吉时管用。",
    ].join(""),
    steps,
    facts,
  };
}
