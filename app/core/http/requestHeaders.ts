import { ApiConstants } from "#app/core/constants/ApiConstants.ts";
import { AppLocale } from "#app/core/i18n/AppLocale.ts";
import { storedSession } from "#app/core/session/storedSession.ts";
import { platform } from "#app/platform/platform.ts";

/** What every request tells the server. Read afresh each time, so that a new session counts at once. */
export async function requestHeaders(): Promise<Record<string, string>> {
  const [sessionId, language] = await Promise.all([storedSession(), platform.preferences.integer("local_language")]);
  return {
    source: String(ApiConstants.getAndroidChannel()),
    appSource: "tesmir",
    deviceType: platform.device.type,
    versionCode: platform.device.build,
    sessionId: sessionId ?? "",
    // So the server knows which day and hour it is here.
    zone: String(platform.clock.local().zone),
    "Accept-Language": AppLocale.acceptLanguageHeader(language ?? 1),
  };
}
