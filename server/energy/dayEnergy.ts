import type { TodayEnergyModel } from "#contract/energy.ts";
import { chartYiJi } from "#engines/days/index.ts";
import { SixtyCycle, SolarDay } from "#engines/kairal/index.ts";
import { fortuneTexts } from "../almanac/fortuneTexts.ts";
import { profileOf, type WhoseDays } from "../almanac/whoseDays.ts";
import { godsOf } from "../explain/godsOf.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { mood } from "../explain/wordings.ts";
import { bestHour } from "../readings/luckyHours.ts";
import type { Script } from "../script/scriptOf.ts";
import { translated } from "../script/translated.ts";
import { luckyNumbers } from "./luckyNumbers.ts";
import { solarTermWellness } from "./solarTermWellness.ts";

export function dayEnergy(day: number, person: WhoseDays, script: Script, now: number): TodayEnergyModel {
  const pillar = SixtyCycle.ofDay(day);
  const [, branch] = godsOf(pillar, person);
  const { yi, ji } = chartYiJi(person, day);
  const solarDay = SolarDay.fromDayNumber(day);
  const [wish = ""] = paragraphsOf("hans", "lunarDays", solarDay.getLunarDay().getName()) ?? [];
  const isOver = person.stage === "over";
  const hour = bestHour(day, person, now);
  return {
    ...profileOf(person),
    stage: person.stage,
    ...fortuneTexts(day, person, script),
    ...translated(script, {
      emotion: { title: "心绪", content: mood(pillar, branch, person.stage) },
      luckyNum: { title: "幸运数字", content: isOver ? "" : luckyNumbers(pillar, person).join(" ") },
      yi: { title: "宜", content: yi.join("、") },
      ji: { title: "忌", content: ji.join("、") },
      timeBlessing: { title: "寄语", content: isOver ? "" : wish + (hour && `最顺手的时段是${hour}。`) },
      solarTermWellness: isOver ? undefined : solarTermWellness(solarDay),
    }),
  };
}
