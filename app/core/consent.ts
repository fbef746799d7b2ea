import { platform } from "#app/platform/platform.ts";

const KEY = "privacy_policy_agreed";

let giveNow: () => void = () => {};
const givenInThisRun = new Promise<void>((resolve) => {
  giveNow = resolve;
});

/** Whether the user has agreed to the privacy policy. Until then no request leaves the app. */
export const consent = {
  given: async (): Promise<boolean> => (await platform.preferences.truth(KEY)) === true,
  async give() {
    await platform.preferences.setTruth(KEY, true);
    giveNow();
  },
  async wait() {
    if (!(await consent.given())) await givenInThisRun;
  },
};
