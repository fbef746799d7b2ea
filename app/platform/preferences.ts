import { Preferences as Store } from "@capacitor/preferences";
import { tab } from "./tab.ts";

/** Small values that outlive the app. */
export interface Preferences {
  text(key: string): Promise<string | undefined>;
  setText(key: string, value: string): Promise<void>;
  integer(key: string): Promise<number | undefined>;
  setInteger(key: string, value: number): Promise<void>;
  truth(key: string): Promise<boolean | undefined>;
  setTruth(key: string, value: boolean): Promise<void>;
  remove(key: string): Promise<void>;
}

interface TextStore {
  get(key: string): Promise<string | undefined>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** A stored text that is not of the asked kind counts as absent. */
export const preferencesIn = (store: TextStore): Preferences => ({
  text: (key) => store.get(key),
  setText: (key, value) => store.set(key, value),
  async integer(key) {
    const text = await store.get(key);
    return text !== undefined && /^-?\d+$/.test(text) ? Number(text) : undefined;
  },
  setInteger: (key, value) => store.set(key, String(value)),
  async truth(key) {
    const text = await store.get(key);
    return text === "true" ? true : text === "false" ? false : undefined;
  },
  setTruth: (key, value) => store.set(key, String(value)),
  remove: (key) => store.remove(key),
});

const inTab = (key: string) => `noRoom.${key}`;

/** What a full browser refuses to keep lasts as long as the tab. */
export const preferences = preferencesIn({
  get: async (key) => tab.text(inTab(key)) ?? (await Store.get({ key })).value ?? undefined,
  async set(key, value) {
    try {
      await Store.set({ key, value });
      tab.remove(inTab(key));
    } catch {
      tab.setText(inTab(key), value);
      await Store.remove({ key });
    }
  },
  async remove(key) {
    tab.remove(inTab(key));
    await Store.remove({ key });
  },
});
