import { addressOf } from "../cityPicker/addressOf.ts";
import type { CityPickerResult } from "../cityPicker/CityPickerResult.ts";
import { CHINA } from "../cityPicker/places.ts";
import { showCityPickerDialog } from "../cityPicker/showCityPickerDialog.tsx";

/** Asks for a place, beginning at the one that counted before; yields nothing when that stays. */
export function choosePlace(before: CityPickerResult | undefined, title: string) {
  const { address: initialAddress = "", ...codes } = before ?? { countryCode: CHINA };
  return showCityPickerDialog({ initialAddress, ...codes }, title);
}

/** City and district in China, country and city abroad. */
export function shortened(place: CityPickerResult): string {
  const address = addressOf(place);
  const names = address.split("_").filter((name) => name.trim());
  const [first, last] = place.countryType === 1 ? [1, 3] : [0, 2];
  return names.length >= last ? names.slice(first, last).join("_") : address;
}
