import { type CityPickerResult, resultOf } from "./CityPickerResult.ts";
import type { AreaData, CountryType, Places } from "./places.ts";

/** The places of nobody's birth; they are on the wheels only. */
const unknown = new Set(["未知省", "未知市", "北京时间"]);

/** Every place on any level whose name contains the word, in the order of the lists. */
export function searchPlaces(places: Places, countryType: CountryType, word: string): CityPickerResult[] {
  const search = (
    above: readonly AreaData[],
    entries: readonly (AreaData & { children?: AreaData[] })[],
  ): CityPickerResult[] =>
    entries
      .filter(({ label }) => !unknown.has(label))
      .flatMap((entry) => {
        const levels = [...above, entry];
        const below = levels.length < (countryType === 1 ? 3 : 2) ? search(levels, entry.children ?? []) : [];
        return entry.label.includes(word) ? [resultOf(countryType, levels), ...below] : below;
      });
  return search([], places[countryType]);
}
