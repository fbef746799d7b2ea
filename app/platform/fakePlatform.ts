import { type FakeClock, fakeClock } from "./fakeClock.ts";
import type { Platform } from "./platform.ts";
import { preferencesIn } from "./preferences.ts";

export interface FakePlatform extends Platform {
  readonly clock: FakeClock;
  /** What was logged. */
  readonly lines: string[];
}

const memory = () => {
  const values = new Map<string, string>();
  return preferencesIn({
    get: async (key) => values.get(key),
    set: async (key, value) => void values.set(key, value),
    remove: async (key) => void values.delete(key),
  });
};

/** A whole device in memory; a test replaces the facilities that it is about. */
export function fakePlatform(parts: Partial<FakePlatform> = {}): FakePlatform {
  const lines: string[] = [];
  return {
    clock: fakeClock(),
    preferences: memory(),
    secrets: memory(),
    log: (line) => void lines.push(line),
    lines,
    ...parts,
  };
}
