import { type AreaData, CHINA, type CountryType } from "./places.ts";

/** A place as records keep it: the names joined by "_", and the codes of each level. */
export interface CityPickerResult {
  address: string;
  countryType: CountryType;
  countryCode: string;
  /** Abroad the code of the region; the two below it are empty then. */
  provCode: string;
  cityCode: string;
  areaCode: string;
}

/** The place whose levels are given from the top down; whatever is missing has no code. */
export function resultOf(countryType: CountryType, levels: readonly AreaData[]): CityPickerResult {
  const codes = levels.map(({ value }) => value);
  const [countryCode = "", provCode = "", cityCode = "", areaCode = ""] = countryType === 1 ? [CHINA, ...codes] : codes;
  return {
    address: levels.map(({ label }) => label).join("_"),
    countryType,
    countryCode,
    provCode,
    cityCode,
    areaCode,
  };
}
