import { birthOf } from "#contract/birthOf.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { ziweiConfig } from "#contract/ziweiConfig.ts";
import {
  buildFromArchive,
  type FunctionalPalace,
  flowMutagens,
  horoscope,
  type Mutagen,
  type PalaceName,
  type StarName,
  type ZiweiChartVM,
} from "#engines/zuvra/index.ts";
import type { StoredRecord } from "../records/StoredRecord.ts";

/** The Ziwei chart of a birth, by the settings of whoever asks. */
export function ziweiOf(record: StoredRecord, config: SettingConfig): ZiweiChartVM {
  const rules = ziweiConfig(config);
  const birth = birthOf({ ...record, lng: record.longitude }, rules.trueSolarTime);
  return buildFromArchive({ ...birth, name: "", gender: record.gender }, rules);
}

/** Where a year has its 命宫 or another palace, where its ten years stand, and where the stars it transforms are, 禄 first. */
export function ziweiYear(
  chart: ZiweiChartVM,
  year: number,
  { ziweiLiunianSihuaType }: SettingConfig,
  palace: PalaceName = "命宫",
) {
  const { yearly, decadal } = horoscope(chart, { year, month: 7, day: 1, hour: 12, minute: 0, second: 0 }, 6);
  if (!yearly) throw new Error(`The chart has no year ${year}.`);
  const transformed = [...flowMutagens(chart, yearly, ziweiLiunianSihuaType)];
  return {
    seat: chart.palaces[yearly.palaceNames.indexOf(palace)] as FunctionalPalace,
    decade: decadal && chart.palaces[decadal.palaceIndex],
    mutagens: transformed.map(([star, mutagen]): { star: StarName; mutagen: Mutagen; palace: PalaceName } => {
      const holds = ({ majorStars, minorStars }: FunctionalPalace) =>
        [...majorStars, ...minorStars].some(({ name }) => name === star);
      return { star, mutagen, palace: (chart.palaces.find(holds) as FunctionalPalace).name };
    }),
  };
}
