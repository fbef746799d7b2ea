/** What the device's user speaks: zh, Hant, TW. */
export interface Locale {
  language: string;
  script?: string | undefined;
  region?: string | undefined;
}

export function deviceLocale(): Locale {
  const { language, script, region } = new Intl.Locale(navigator.language);
  return { language, script, region };
}
