import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { type BirthFields, birthOf } from "#contract/birthOf.ts";
import { birthChart } from "#engines/bazi/index.ts";

/** What another system has charted of a birth: the pillars, or their names. */
interface OtherChart {
  readonly pillars: readonly unknown[];
  readonly isBySun: boolean;
}

/**
 * Every system has settings of its own for days and for the sun. Where its pillars are therefore others than the member
 * sees in 八字, this names the rule: 零点换日.
 */
export function ruleOfItsOwn(record: BirthFields, { pillars, isBySun }: OtherChart, offsetHour: number) {
  const { config } = locator.get(SettingController);
  const pillarsBy = (sun: boolean) => birthChart(birthOf(record, sun), config, offsetHour).pillars.map(String);
  const inBazi = pillarsBy(record.zhenTaiYangShi === 1);
  if (inBazi.join() === pillars.join()) return undefined;
  const atThisTime = pillarsBy(isBySun);
  const day = String(pillars[2]);
  if (day !== inBazi[2] && day !== atThisTime[2]) return config.ziShiWeiMing === 1 ? t("零点换日") : t("23点换日");
  if (atThisTime.join() !== inBazi.join()) return isBySun ? t("按真太阳时") : t("按标准时间");
  return t("立春换年");
}
