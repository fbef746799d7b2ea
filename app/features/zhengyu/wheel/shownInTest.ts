/*
 * Calculates a real chart and its flow from fixed defaults, so that a test names only what it
 * changes.
 */
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { changesOf, type SettingName, type SettingValue } from "#contract/settings/SettingName.ts";
import { wallTime } from "#engines/localTime/index.ts";
import { zhengyuChart, zhengyuFlow } from "#engines/zhengyu/index.ts";
import { rulesOf } from "../chartOfRecord.ts";
import type { ShownWheel } from "./ShownWheel.ts";

type Choices = { readonly [Name in SettingName]?: SettingValue<Name> };

/** A birth in Beijing with a later moment, as somebody with these settings sees it. */
export function shownInTest(
  choices: Choices = {},
  { birth = "2001-05-20 10:30", later = "2026-06-19 12:00", gender = 0, ...look }: Partial<Shown> = {},
): ShownWheel {
  // The spread is shallow: a group that changesOf returns replaces the initial group as a whole.
  const settings = { ...SettingConfig.initial, ...changesOf(SettingConfig.initial, choices) };
  const place = { zone: "Asia/Chongqing", longitude: 116.4, latitude: 39.9, summerTime: true, trueSolarTime: true };
  const chart = zhengyuChart({ clock: wallTime(birth), ...place }, gender, rulesOf(settings));
  // Calculated even while showsFlow is false.
  const flow = zhengyuFlow(chart, wallTime(later));
  // The look comes last, so that an explicit undefined, as for the place, replaces the default
  // here. For the birth, the later moment and the gender undefined means the default.
  return {
    chart,
    flow,
    settings,
    showsFlow: false,
    hourUnknown: undefined,
    ruleOfItsOwn: undefined,
    place: "北京市 东城区",
    isAnonymous: false,
    ...look,
  };
}

interface Shown extends Pick<ShownWheel, "showsFlow" | "hourUnknown" | "ruleOfItsOwn" | "place" | "isAnonymous"> {
  readonly birth: string;
  readonly later: string;
  readonly gender: number;
}
