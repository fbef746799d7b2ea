import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { type CityPickerResult, resultOf } from "./CityPickerResult.ts";
import { findByCodes } from "./findPlace.ts";
import { readPlaces, wheelsAt } from "./places.ts";

/** The names of a place in the reader's script. One that is in no list keeps those that it came with. */
export function addressOf(place: CityPickerResult): string {
  const { language, placeLists } = locator.get(AppController);
  const { cities, overseas } = placeLists[language] ?? {};
  const list = readPlaces(place.countryType === 1 ? cities : overseas);
  const places = { 1: list, 2: list };
  const { path } = findByCodes(places, place);
  const levels = wheelsAt(places, place.countryType, path).flatMap((entries, level) => entries[path[level] ?? 0] ?? []);
  const listed = resultOf(place.countryType, levels);
  const isSame = (["countryCode", "provCode", "cityCode", "areaCode"] as const).every(
    (code) => listed[code] === place[code],
  );
  return isSame ? listed.address : place.address;
}
