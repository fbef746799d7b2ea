import type { CityPickerResult } from "./CityPickerResult.ts";
import { type AreaData, CHINA, type CountryType, type Places, wheelsAt } from "./places.ts";

type Codes = Pick<CityPickerResult, "countryCode" | "provCode" | "cityCode" | "areaCode">;

/** What is known of a place; an empty text says nothing. */
export type KnownPlace = Partial<Codes & { initialAddress: string }>;

interface PlacePath {
  countryType: CountryType;
  /** The position on each wheel from the top down. */
  path: readonly number[];
}

/** The first entry of each wheel. */
export const START: Readonly<Record<CountryType, readonly number[]>> = { 1: [0, 0, 0], 2: [0, 0] };

/** Where the wheels begin: at the place with these codes, else with this address, else at the first one. */
export function findPlace(places: Places, { initialAddress = "", ...codes }: KnownPlace): PlacePath {
  const byCodes = codes.countryCode && codes.provCode ? findByCodes(places, codes) : undefined;
  const names = initialAddress.split("_").filter(Boolean);
  const byAddress = names.length === 3 ? 1 : names.length === 2 ? 2 : undefined;
  if (!byCodes?.found && byAddress) return follow(places, byAddress, names, named);
  return byCodes ?? { countryType: 1, path: START[1] };
}

/** The place with these codes, at the first entry of each level that has none. */
export function findByCodes(
  places: Places,
  { countryCode = "", provCode = "", cityCode = "", areaCode = "" }: Partial<Codes>,
) {
  return countryCode === CHINA
    ? follow(places, 1, [provCode, cityCode, areaCode], coded)
    : follow(places, 2, [countryCode, provCode], coded);
}

type Match = (entries: readonly AreaData[], wanted: string) => number;

const coded: Match = (entries, code) => entries.findIndex(({ value }) => value === code);

/** 印度 is also the beginning of 印度尼西亚, so the same name comes before a similar one. */
const named: Match = (entries, name) => {
  const same = entries.findIndex(({ label }) => label === name);
  return same >= 0 ? same : entries.findIndex(({ label }) => label.includes(name) || name.includes(label));
};

/** Goes down level by level until one is not in the lists. */
function follow(places: Places, countryType: CountryType, levels: readonly string[], match: Match) {
  const path = [...START[countryType]];
  for (const [level, wanted] of levels.entries()) {
    const position = match(wheelsAt(places, countryType, path)[level] ?? [], wanted);
    if (position < 0) return { countryType, path, found: level > 0 };
    path[level] = position;
  }
  return { countryType, path, found: true };
}
