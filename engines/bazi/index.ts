export { BaZiUtil } from "./birth/BaZiUtil.ts";
export { minuteAt, minuteOf, termMinute, timeOfMinute } from "./birth/beijingMinutes.ts";
export { type BirthChart, birthChart } from "./birth/birthChart.ts";
export { type Birth, beijingTime, birthMoment, clockOffset } from "./birth/birthMoment.ts";
export { birthTerms, type Term, termAt } from "./birth/birthTerms.ts";
export { birthTexts, clockText, lunarDayOf, solarOf } from "./birth/birthTexts.ts";
export type { SiZhuTimeInfo } from "./birth/birthTimesOfPillars.ts";
export { chartedYear } from "./birth/chartedYear.ts";
export {
  type FourPillars,
  fourPillars,
  type KnownPillars,
  type PillarRules,
  pillarsNamed,
} from "./birth/fourPillars.ts";
export { KairalBaZiUtil } from "./birth/KairalBaZiUtil.ts";
export { LunarDisplayUtil } from "./birth/LunarDisplayUtil.ts";
export type { LunarDateInfo, LunarMonthInfo } from "./birth/lunarConversion.ts";
export { lunarDayName, lunarMonthName } from "./birth/lunarNames.ts";
export type { CurrentSizhuInfo } from "./birth/pillarsOfMoment.ts";
export { readBirthTime } from "./birth/readBirthTime.ts";
export { pillarOfYear } from "./birth/solarMonths.ts";
export { type BaseChart, type BaseChartColumn, baseChart } from "./chart/baseChart.ts";
export { CHUAN_GONG_SPIRITS, ChuanGongUtil } from "./chart/ChuanGongUtil.ts";
export { elementOfCharacter } from "./chart/elementOfCharacter.ts";
export { vigourIn } from "./chart/elements.ts";
export { elementsOf } from "./chart/elementsOf.ts";
export { type LifeGua, lifeGua, linesOfTrigram } from "./chart/lifeGua.ts";
export { palacesOf } from "./chart/palacesOf.ts";
export { type PillarColumn, pillarColumn, voidBranches } from "./chart/pillarColumn.ts";
export { PILLAR_TITLES } from "./chart/pillarNames.ts";
export { RULING_STEMS, rulingStem } from "./chart/rulingStem.ts";
export { SHENSHA_NAMES, shenshaOf } from "./chart/shensha.ts";
export { SUN_PALACES } from "./chart/sunPalaces.ts";
export { elementOfGroup, groupOf, type TenGodGroup } from "./chart/tenGodGroups.ts";
export { tenGodSigns } from "./chart/tenGodSigns.ts";
export { COMBINATIONS } from "./judgements/combinationOf.ts";
export { type JudgementChoices, type JudgementRules, judgementsOf } from "./judgements/judgementsOf.ts";
export { PATTERNS } from "./judgements/patternOf.ts";
export { ROLES, type Role } from "./judgements/rolesOf.ts";
export { STRENGTHS, type Strength } from "./judgements/strengths.ts";
export { ageIn, isAliveIn, OLDEST } from "./luck/ageIn.ts";
export {
  type FlowingMonth,
  type FlowingPeriod,
  flowingDays,
  flowingHours,
  flowingMinutes,
  flowingMonths,
} from "./luck/flowingPeriods.ts";
export { type Candle, lifeCurve } from "./luck/lifeCurve.ts";
export { type Luck, type LuckPeriod, luckOf, monthOfHandover, smallLuck } from "./luck/luckOf.ts";
export { type LuckYear, luckYears, presentLuckYear } from "./luck/luckYears.ts";
export { runningYear } from "./luck/runningYear.ts";
export { runsForward } from "./luck/runsForward.ts";
export { isChildIn, type Stage, stageAt } from "./luck/stageAt.ts";
export { isGood, isHard, standOut } from "./luck/standOut.ts";
export { type TenGodInRole, tenGodsIn } from "./luck/tenGodsIn.ts";
export { type Judged, type ScoreTopic, yearScore } from "./luck/yearScore.ts";
export { type ColumnRelation, type ColumnRelationRules, columnRelations } from "./relations/columnRelations.ts";
export { compareSigns, type SignKind, type SignRelation } from "./relations/compareSigns.ts";
export {
  branchRelations,
  type CombinationRules,
  type GanZhiRelation,
  stemRelations,
} from "./relations/ganZhiRelations.ts";
export { type Meeting, meetingsOf, yearRelations } from "./relations/laterRelations.ts";
export { monthAmong } from "./relations/monthAmong.ts";
export {
  BRANCH_CLASHES,
  BRANCH_COMBINATIONS,
  BRANCH_GROUPS,
  BREAKS,
  COMBINED_BRANCHES,
  HARMS,
  isIn,
  PUNISHMENTS,
  SELF_PUNISHMENTS,
} from "./relations/relationTables.ts";
export { natalTags, type RelationTag, type RelationTags } from "./relations/relationTags.ts";
export type { XipanRelationTip } from "./relations/relationTips.ts";
export { filterSanyuanRelationsForLumingPai, type SanyuanRelationContext } from "./relations/sanyuanRelations.ts";
export { type WuXingCirculationRelation, wuxingCirculation } from "./relations/wuxingCirculation.ts";
export { XipanRelationUtil } from "./relations/XipanRelationUtil.ts";
