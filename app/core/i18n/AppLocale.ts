export interface Locale {
  readonly language: string;
  readonly script?: string | undefined;
  readonly region?: string | undefined;
}

/** The rules that turn a locale into one of the app's two languages: 1 is simplified, 2 traditional Chinese. */
export const AppLocale = {
  languageFromLocale: (locale: Locale): number => (isSimplifiedChineseLocale(locale) ? 1 : 2),

  /** The value of the server's language header. Without one the browser would send its own. */
  acceptLanguageHeader: (language: number): string => (language === 2 ? "zh-hant" : "zh-CN"),

  cityAssetPath: (language: number): string =>
    language === 2 ? "assets/data/city_traditional.json" : "assets/data/city.json",

  overseasAssetPath: (language: number): string =>
    language === 2 ? "assets/data/overseas_traditional.json" : "assets/data/overseas.json",
};

/** The script decides before the region, and plain Chinese counts as simplified. */
function isSimplifiedChineseLocale(locale: Locale): boolean {
  const [language = "", script = "", region = ""] = [locale.language, locale.script, locale.region].map((part) =>
    part?.trim().toLowerCase(),
  );
  if (language !== "zh") return false;
  if (script === "hans" || script === "hant") return script === "hans";
  if (["cn", "sg", "my"].includes(region)) return true;
  if (["tw", "hk", "mo"].includes(region)) return false;
  return script.includes("hans") || !script.includes("hant");
}
