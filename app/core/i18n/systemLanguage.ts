import { platform } from "#app/platform/platform.ts";
import { AppLocale } from "./AppLocale.ts";

/** The language of the device's user; traditional Chinese when the device does not say. */
export function systemLanguage(): number {
  try {
    return platform.locale.language.trim() ? AppLocale.languageFromLocale(platform.locale) : 2;
  } catch {
    return 2;
  }
}
