import type { FiveElementSeasonModel, MonthlyEnergyModel, MonthlyOverviewModel } from "#contract/energy.ts";
import { groupOf } from "#engines/bazi/index.ts";
import { pillarYiJi, rolesLine, solarMonthAround } from "#engines/days/index.ts";
import { type SixtyCycle, SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import { profileOf, type WhoseDays } from "../almanac/whoseDays.ts";
import { godsOf } from "../explain/godsOf.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { happening, mood } from "../explain/wordings.ts";
import type { Script } from "../script/scriptOf.ts";
import { translated } from "../script/translated.ts";
import { extremesOf, meanOf, remindersOf, type ScoredDay, scoredDays, timePeriodOf, topicText } from "./scoredDays.ts";
import { seasonTexts } from "./solarTermWellness.ts";

/** The month is that of the day's month pillar: only so it has one pillar to speak of. */
export function monthEnergy(day: number, person: WhoseDays, script: Script): MonthlyEnergyModel {
  const days = scoredDays(solarMonthAround(day), person);
  const pillar = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day)).getMonth();
  return {
    ...profileOf(person),
    ...translated(script, {
      score: String(Math.round(meanOf(days, "score"))),
      timePeriod: timePeriodOf(days),
      trend: trendOf(days),
      trendScoreList: days.map(({ score }) => ({ score: String(score) })),
      overview: overviewOf(pillar, person),
      fiveElementSeason: person.stage === "over" ? undefined : seasonOf(pillar, person),
      wealthContent: topicText(days, "cyScore", person),
      emotionContent: topicText(days, "qgScore", person),
      careerContent: topicText(days, "syScore", person),
      liuRiReminderList: remindersOf(days),
      monthlyMessage: textOn(pillar.getEarthBranch().getName(), person)[0] ?? "",
    }),
  };
}

/** What is said of a month to the living. */
const textOn = (name: string, { stage }: WhoseDays) =>
  stage === "over" ? [] : (paragraphsOf("hans", "monthTexts", name) ?? []);

function trendOf(days: readonly ScoredDay[]): string {
  const { best, weakest } = extremesOf(days, "score");
  const dates = (some: readonly ScoredDay[]) => some.map(({ date }) => date).join("、");
  const mean = Math.round(meanOf(days, "score"));
  return `${days.length}天平均${mean}分。${dates(best)}最高，${best[0]?.score}分；${dates(weakest)}最低，${weakest[0]?.score}分。`;
}

function overviewOf(pillar: SixtyCycle, person: WhoseDays): MonthlyOverviewModel {
  const [stem, branch] = [pillar.getHeavenStem(), pillar.getEarthBranch()];
  const [ofStem, ofBranch] = godsOf(pillar, person);
  const { yi, ji } = pillarYiJi(person, pillar);
  const themeOf = ({ god, role }: typeof ofStem) => `${god}为${role}`;
  return {
    ganZhi: pillar.getName(),
    title: textOn(ofStem.god, person)[0] ?? "",
    content: `${rolesLine(pillar, "月", person)}。`,
    heavenStem: {
      name: `${stem}${stem.getElement()}`,
      theme: themeOf(ofStem),
      description: happening(pillar, ofStem, person.stage),
    },
    earthBranch: {
      name: `${branch}${branch.getElement()}`,
      theme: themeOf(ofBranch),
      description: mood(pillar, ofBranch, person.stage),
    },
    goodMomentumList: yi,
    attentionList: ji,
  };
}

function seasonOf(pillar: SixtyCycle, person: WhoseDays): FiveElementSeasonModel {
  const [dayStem, branch] = [person.pillars[2].getHeavenStem(), pillar.getEarthBranch()];
  const element = branch.getElement();
  const [keyword = "", description = ""] = textOn(groupOf(dayStem, element), person);
  // Spring begins with 寅.
  const { care, ...season } = seasonTexts(Math.floor(branch.next(-2).index / 3));
  return {
    ...season,
    dayMasterElement: dayStem.getElement().getName(),
    monthElement: element.getName(),
    keyword,
    description,
    diet: care,
  };
}
