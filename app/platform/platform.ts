import { type Clock, clock } from "./clock.ts";
import { type Preferences, preferences } from "./preferences.ts";
import { type Secrets, secrets } from "./secrets.ts";

/** Everything that the device offers, one facility a field. */
export interface Platform {
  readonly clock: Clock;
  readonly preferences: Preferences;
  readonly secrets: Secrets;
  /** Writes one line to the console. */
  log(line: string): void;
}

export let platform: Platform = {
  clock,
  preferences,
  secrets,
  log: (line) => console.log(line),
};

/** Puts another device in place: a fake one in tests. */
export function usePlatform(other: Platform) {
  platform = other;
}
