import { Preferences as Store } from "@capacitor/preferences";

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

export const preferences = preferencesIn({
  get: async (key) => (await Store.get({ key })).value ?? undefined,
  set: (key, value) => Store.set({ key, value }),
  remove: (key) => Store.remove({ key }),
});
