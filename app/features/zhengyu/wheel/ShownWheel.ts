import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { type KnownPillars, OLDEST } from "#engines/bazi/index.ts";
import type { ZhengyuChart, ZhengyuFlow } from "#engines/zhengyu/index.ts";

/** A chart as somebody looks at it. */
export interface ShownWheel {
  readonly chart: ZhengyuChart;
  /** A later moment. It is always there: ages and the present period come of it. */
  readonly flow: ZhengyuFlow;
  /** Whether its stars and shensha stand in the wheel too. */
  readonly showsFlow: boolean;
  readonly settings: SettingConfig;
  /** 1 when only the day is known. The chart is then that of noon, and nothing is told of its hour. */
  readonly hourUnknown: 1 | undefined;
  /** By which rule the pillars are others than in 八字, when they are. */
  readonly ruleOfItsOwn: string | undefined;
  /** In words, when it is known. */
  readonly place: string | undefined;
  /** Nothing on the wheel may tell where the birth was. */
  readonly isAnonymous: boolean;
}

/** The pillars of the birth, without that of an hour that nobody knows. */
export const pillarsOf = ({ chart, hourUnknown }: Pick<ShownWheel, "chart" | "hourUnknown">): KnownPillars => {
  const [year, month, day] = chart.pillars;
  return hourUnknown ? [year, month, day] : chart.pillars;
};

/** Whether the person has an age at the later moment, and limits that go by it. */
export const isAlive = ({ flow }: Pick<ShownWheel, "flow">): boolean => flow.age <= OLDEST;

/** 关怀模式: fewer things in larger letters. */
export const isLarge = ({ settings }: Pick<ShownWheel, "settings">): boolean => settings.pz.zhuti === 1;

/** Whether the stars of the later moment stand on the wheel. 关怀模式 has only those of the birth. */
export const hasFlowStars = (shown: Pick<ShownWheel, "settings" | "showsFlow">): boolean =>
  shown.showsFlow && !isLarge(shown);
