import { dioClient } from "#app/core/http/DioClient.ts";

/** For what the app loads on its own: an expired session then disturbs nobody. */
export const SettingsApi = {
  memberConfig: () => dioClient.request(false, "/member/config", { reads: true }),
};
