import { DiscoveryTagModel, LifeStage } from "#contract/almanac.ts";
import { listOf, number, text, texts } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

const profile = {
  archiveId: text,
  name: text,
  /** 0 male. */
  gender: number,
  shengXiao: text,
  /** 2001-05-20 10:30 */
  birthday: text,
  /** From 0 to 100. */
  score: text,
};

export const TitleContentModel = z.object({ title: text, content: text }).catch({ title: "", content: "" });
export type TitleContentModel = Readonly<z.infer<typeof TitleContentModel>>;

/** A solar term near the day: 芒种, 2026-06-05, 星期五, 第15天. */
const SolarTermNodeModel = z.object({ name: text, dateTime: text, week: text, desc: text });
export type SolarTermNodeModel = Readonly<z.infer<typeof SolarTermNodeModel>>;

const SolarTermWellnessModel = z.object({
  previous: SolarTermNodeModel,
  /** The one in which the day lies. */
  selected: SolarTermNodeModel,
  next: SolarTermNodeModel,
  summary: text,
  overview: text,
  dailyRoutine: text,
  diet: text,
  exercise: text,
  emotion: text,
  wellness: text,
});
export type SolarTermWellnessModel = Readonly<z.infer<typeof SolarTermWellnessModel>>;

/** What "/member/discovery/todayEnergy" answers. */
export const TodayEnergyModel = z.object({
  ...profile,
  /** For wealth, for relationships and for work. */
  cyScore: text,
  qgScore: text,
  syScore: text,
  yunShiAnalyze: text,
  stage: LifeStage,
  tags: listOf(DiscoveryTagModel),
  emotion: TitleContentModel,
  luckyNum: TitleContentModel,
  yi: TitleContentModel,
  ji: TitleContentModel,
  timeBlessing: TitleContentModel,
  solarTermWellness: SolarTermWellnessModel.optional().catch(undefined),
});
export type TodayEnergyModel = Readonly<z.infer<typeof TodayEnergyModel>>;

/** A day that meets a pillar of the birth as a whole: 6月18日, 癸亥, 克冲到时柱. */
const WeeklyEnergyReminderModel = z.object({ date: text, ganZhi: text, descList: texts });
export type WeeklyEnergyReminderModel = Readonly<z.infer<typeof WeeklyEnergyReminderModel>>;

const period = {
  ...profile,
  /** 6月14日至6月20日 */
  timePeriod: text,
  liuRiReminderList: listOf(WeeklyEnergyReminderModel),
};

/** What "/member/discovery/weeklyEnergy" answers. */
export const WeeklyEnergyModel = z.object({
  ...period,
  caiYun: TitleContentModel,
  qingGan: TitleContentModel,
  shiYe: TitleContentModel,
});
export type WeeklyEnergyModel = Readonly<z.infer<typeof WeeklyEnergyModel>>;

/** The stem or the branch of a month: 甲木, 伤官为闲神, and what that means. */
const GanZhiOverviewModel = z.object({ name: text, theme: text, description: text });
export type GanZhiOverviewModel = Readonly<z.infer<typeof GanZhiOverviewModel>>;

const MonthlyOverviewModel = z.object({
  ganZhi: text,
  title: text,
  content: text,
  heavenStem: GanZhiOverviewModel,
  earthBranch: GanZhiOverviewModel,
  goodMomentumList: texts,
  attentionList: texts,
});
export type MonthlyOverviewModel = Readonly<z.infer<typeof MonthlyOverviewModel>>;

const FiveElementSeasonModel = z.object({
  dayMasterElement: text,
  monthElement: text,
  keyword: text,
  description: text,
  diet: text,
  dailyRoutine: text,
  exercise: text,
  emotion: text,
});
export type FiveElementSeasonModel = Readonly<z.infer<typeof FiveElementSeasonModel>>;

/** What "/member/discovery/monthlyEnergy" answers. */
export const MonthlyEnergyModel = z.object({
  ...period,
  trend: text,
  /** One a day. */
  trendScoreList: listOf(z.object({ score: text })),
  overview: MonthlyOverviewModel.optional().catch(undefined),
  fiveElementSeason: FiveElementSeasonModel.optional().catch(undefined),
  wealthContent: text,
  emotionContent: text,
  careerContent: text,
  monthlyMessage: text,
});
export type MonthlyEnergyModel = Readonly<z.infer<typeof MonthlyEnergyModel>>;

const degrees = z.number().optional().catch(undefined);

/** What "/location/weather/now" answers: the weather of a day, as far as it is known, in degrees Celsius. */
export const WeatherDailyModel = z.object({ textDay: text, tempMax: degrees, tempMin: degrees });
export type WeatherDailyModel = Readonly<z.infer<typeof WeatherDailyModel>>;
