export { BaZiUtil } from "./BaZiUtil.ts";
export { type BaseChart, type BaseChartColumn, baseChart } from "./baseChart.ts";
export { minuteAt, minuteOf, timeOfMinute } from "./beijingMinutes.ts";
export { type BirthChart, birthChart } from "./birthChart.ts";
export { type Birth, birthMoment, clockOffset } from "./birthMoment.ts";
export { birthTerms, type Term, termAt } from "./birthTerms.ts";
export { birthTexts, clockText, lunarDayOf } from "./birthTexts.ts";
export type { SiZhuTimeInfo } from "./birthTimesOfPillars.ts";
export { CHUAN_GONG_SPIRITS, ChuanGongUtil } from "./ChuanGongUtil.ts";
export { chartedYear } from "./chartedYear.ts";
export { type ColumnRelation, type ColumnRelationRules, columnRelations } from "./columnRelations.ts";
export { elementOfCharacter } from "./elementOfCharacter.ts";
export { vigourIn } from "./elements.ts";
export { elementsOf } from "./elementsOf.ts";
export {
  type FlowingMonth,
  type FlowingPeriod,
  flowingDays,
  flowingHours,
  flowingMinutes,
  flowingMonths,
} from "./flowingPeriods.ts";
export { type FourPillars, fourPillars, type PillarRules, pillarsNamed } from "./fourPillars.ts";
export { branchRelations, type CombinationRules, type GanZhiRelation, stemRelations } from "./ganZhiRelations.ts";
export { COMBINATIONS } from "./judgements/combinationOf.ts";
export { type JudgementChoices, type JudgementRules, judgementsOf } from "./judgements/judgementsOf.ts";
export { PATTERNS } from "./judgements/patternOf.ts";
export { ROLES, type Role } from "./judgements/rolesOf.ts";
export { STRENGTHS, type Strength } from "./judgements/strengths.ts";
export { KairalBaZiUtil } from "./KairalBaZiUtil.ts";
export { LunarDisplayUtil } from "./LunarDisplayUtil.ts";
export { type Meeting, meetingsOf, yearRelations } from "./laterRelations.ts";
export { type LifeGua, lifeGua, linesOfTrigram } from "./lifeGua.ts";
export { type Luck, type LuckPeriod, luckOf, monthOfHandover, smallLuck } from "./luckOf.ts";
export { type LuckYear, luckYears, presentLuckYear } from "./luckYears.ts";
export type { LunarDateInfo, LunarMonthInfo } from "./lunarConversion.ts";
export { lunarDayName, lunarMonthName } from "./lunarNames.ts";
export { monthAmong } from "./monthAmong.ts";
export { palacesOf } from "./palacesOf.ts";
export { type PillarColumn, pillarColumn, voidBranches } from "./pillarColumn.ts";
export type { CurrentSizhuInfo } from "./pillarsOfMoment.ts";
export { readBirthTime } from "./readBirthTime.ts";
export { BRANCH_COMBINATIONS, HARMS, isIn, PUNISHMENTS, SELF_PUNISHMENTS } from "./relationTables.ts";
export { natalTags, type RelationTag, type RelationTags } from "./relationTags.ts";
export type { XipanRelationTip } from "./relationTips.ts";
export { RULING_STEMS, rulingStem } from "./rulingStem.ts";
export { runningYear } from "./runningYear.ts";
export { filterSanyuanRelationsForLumingPai, type SanyuanRelationContext } from "./sanyuanRelations.ts";
export { SHENSHA_NAMES, shenshaOf } from "./shensha.ts";
export { SUN_PALACES } from "./sunPalaces.ts";
export { elementOfGroup, type TenGodGroup } from "./tenGodGroups.ts";
export { tenGodSigns } from "./tenGodSigns.ts";
export { type WuXingCirculationRelation, wuxingCirculation } from "./wuxingCirculation.ts";
export { XipanRelationUtil } from "./XipanRelationUtil.ts";
export { type Judged, type ScoreTopic, yearScore } from "./yearScore.ts";
