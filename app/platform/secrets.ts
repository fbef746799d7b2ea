import type { Cancel } from "./clock.ts";
import { preferences } from "./preferences.ts";
import { tab } from "./tab.ts";

/** Small texts that outlive the app and lie encrypted at rest. */
export interface Secrets {
  text(name: string): Promise<string | undefined>;
  setText(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
  /** Told when another window of the app has changed it. */
  onForeignChange(name: string, listener: () => void): Cancel;
}

const place = (name: string) => `secret.${name}`;

/** What was opened last, sealed and open: who leaves a page has no time to open it again. */
const opened = new Map<string, [sealed: string, text: string]>();

/**
 * Sealed with a key that cannot be exported from this browser. Where it offers no encryption or no place for the key, a
 * secret lasts as long as the tab.
 */
export const secrets: Secrets = {
  async text(name) {
    const kept = tab.text(place(name));
    if (kept !== undefined) return kept;
    const stored = await preferences.text(place(name));
    if (!stored) return undefined;
    const [sealed, text] = opened.get(name) ?? [];
    if (sealed === stored) return text;
    try {
      const bytes = Uint8Array.from(atob(stored), (character) => character.charCodeAt(0));
      const plain = await crypto.subtle.decrypt(
        { name: "AES-GCM", iv: bytes.slice(0, 12) },
        await sealingKey(),
        bytes.slice(12),
      );
      const text = new TextDecoder().decode(plain);
      opened.set(name, [stored, text]);
      return text;
    } catch {
      return undefined;
    }
  },
  async setText(name, value) {
    const stored = await seal(value).catch(() => undefined);
    if (stored === undefined) {
      tab.setText(place(name), value);
      await preferences.remove(place(name));
    } else {
      await preferences.setText(place(name), stored);
      tab.remove(place(name));
    }
  },
  async remove(name) {
    opened.delete(name);
    tab.remove(place(name));
    await preferences.remove(place(name));
  },
  onForeignChange(name, listener) {
    const hear = ({ key }: StorageEvent) => key?.endsWith(place(name)) && listener();
    addEventListener("storage", hear);
    return () => removeEventListener("storage", hear);
  },
};

async function seal(value: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const sealed = await crypto.subtle.encrypt(
    { name: "AES-GCM", iv },
    await sealingKey(),
    new TextEncoder().encode(value),
  );
  // One by one: so many arguments as a long text has bytes are too many.
  return btoa(Array.from([...iv, ...new Uint8Array(sealed)], (byte) => String.fromCharCode(byte)).join(""));
}

let loadedKey: Promise<CryptoKey> | undefined;

function sealingKey(): Promise<CryptoKey> {
  loadedKey ??= loadKey().catch((error) => {
    loadedKey = undefined;
    throw error;
  });
  return loadedKey;
}

async function loadKey(): Promise<CryptoKey> {
  const database = await done(openDatabase());
  // Made before the transaction, which would end while we wait.
  const fresh = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  const keys = database.transaction("keys", "readwrite").objectStore("keys");
  const known = await done<CryptoKey | undefined>(keys.get("session"));
  if (known) return known;
  await done(keys.put(fresh, "session"));
  return fresh;
}

function openDatabase() {
  const request = indexedDB.open("secrets", 1);
  request.onupgradeneeded = () => request.result.createObjectStore("keys");
  return request;
}

const done = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
