import { platform } from "#app/platform/platform.ts";
import type { CityPickerResult } from "../cityPicker/CityPickerResult.ts";
import { CHINA } from "../cityPicker/places.ts";

/** The device remembers a place, under names that begin alike. */
export const placeStore = (prefix: string) => {
  const text = async (name: string) => (await platform.preferences.text(prefix + name)) ?? "";
  return {
    async read() {
      const { preferences } = platform;
      const place: CityPickerResult = {
        address: await text("address_raw"),
        countryType: (await preferences.integer(`${prefix}country_type`)) === 2 ? 2 : 1,
        countryCode: await text("country_code"),
        provCode: await text("prov_code"),
        cityCode: await text("city_code"),
        areaCode: await text("area_code"),
      };
      return {
        place: place.address ? place : undefined,
        byHand: (await preferences.truth(`${prefix}by_hand`)) === true,
        /** Whether the last search found no place. */
        failed: !place.address && (await text("address_display")) !== "",
      };
    },

    /** `display` is what the screen says of the place, or of having none. */
    async write(place: CityPickerResult | undefined, display: string, byHand: boolean) {
      const { preferences } = platform;
      await preferences.setInteger(`${prefix}country_type`, place?.countryType ?? 1);
      await preferences.setTruth(`${prefix}by_hand`, byHand);
      const texts = {
        country_code: place?.countryCode ?? CHINA,
        prov_code: place?.provCode ?? "",
        city_code: place?.cityCode ?? "",
        area_code: place?.areaCode ?? "",
        address_raw: place?.address ?? "",
        address_display: display,
      };
      for (const [name, value] of Object.entries(texts)) await preferences.setText(prefix + name, value);
    },
  };
};
