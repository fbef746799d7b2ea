import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { ZhengyuChart, ZhengyuFlow } from "#engines/zhengyu/index.ts";

/** A chart as somebody looks at it. */
export interface ShownWheel {
  readonly chart: ZhengyuChart;
  /** A later moment. It is always there: ages and the present period come of it. */
  readonly flow: ZhengyuFlow;
  /** Whether its stars and shensha stand in the wheel too. */
  readonly showsFlow: boolean;
  readonly settings: SettingConfig;
  /** Whether the sun over the place decides the time, or the clock. */
  readonly isBySun: boolean;
  /** In words, when it is known. */
  readonly place: string | undefined;
  /** Nothing on the wheel may tell where the birth was. */
  readonly isAnonymous: boolean;
}

/** 关怀模式: fewer things in larger letters. */
export const isLarge = ({ settings }: Pick<ShownWheel, "settings">): boolean => settings.pz.zhuti === 1;
