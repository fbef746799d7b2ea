/*
 * Builds a complete `Platform` in memory, for tests that must steer a device and see what was
 * asked of it. Facilities that report events are built on `listeners`: the app subscribes through
 * the ordinary interface, and the test sets off the same event through an added member such as
 * `become` or `respond`. Others record what the app did, in arrays, flags or counters that the
 * test reads back. The rest give fixed answers or are taken from their own modules.
 */
import { album } from "./album.ts";
import type { Brightness } from "./brightness.ts";
import { carrierLogin } from "./carrierLogin.ts";
import type { Clipboard } from "./clipboard.ts";
import type { Cancel } from "./clock.ts";
import { device } from "./device.ts";
import { downloader } from "./downloader.ts";
import { type FakeClock, fakeClock } from "./fakeClock.ts";
import { type FakeHttp, fakeHttp } from "./fakeHttp.ts";
import type { Haptics } from "./haptics.ts";
import { installer } from "./installer.ts";
import type { AppState, Lifecycle } from "./lifecycle.ts";
import type { Links } from "./links.ts";
import type { Location } from "./location.ts";
import { type Messenger, type MessengerResponse, messenger } from "./messenger.ts";
import type { Motion } from "./motion.ts";
import { nativeHost } from "./nativeHost.ts";
import type { Platform } from "./platform.ts";
import { preferencesIn } from "./preferences.ts";
import type { Push } from "./push.ts";
import type { Screenshots } from "./screenshots.ts";
import type { ShareSheet } from "./shareSheet.ts";
import type { Note, Sound } from "./sound.ts";
import type { Tab } from "./tab.ts";
import type { WakeLock } from "./wakeLock.ts";
import { wallet } from "./wallet.ts";

/** A whole device in memory. What happens to a real one, a test makes happen: `device.lifecycle.become("paused")`. */
export interface FakePlatform extends Platform {
  readonly clock: FakeClock;
  readonly http: FakeHttp;
  /**
   * `become` sets the state and tells the listeners; `ended` turns true at `exit` and stays so.
   */
  readonly lifecycle: Lifecycle & { become(state: AppState): void; readonly ended: boolean };
  readonly brightness: Brightness & { become(isDark: boolean): void };
  readonly links: Links & { readonly opened: readonly string[] };
  readonly clipboard: Clipboard & { readonly text: string };
  readonly messenger: Messenger & { respond(response: MessengerResponse): void };
  readonly screenshots: Screenshots & { take(): void };
  readonly motion: Motion & { move(acceleration: number): void };
  /**
   * Names of the touches in the order they were felt, repeats included.
   */
  readonly haptics: Haptics & { readonly felt: (keyof Haptics)[] };
  readonly sound: Sound & { readonly playing: readonly Note[] };
  readonly wakeLock: WakeLock & { readonly isHeld: boolean };
  /** What was logged. */
  readonly lines: string[];
}

/**
 * Makes a phone whose user speaks simplified Chinese and has agreed to the privacy policy. A test gives the
 * facilities that it is about, and what the preferences hold.
 */
export function fakePlatform({
  stored = { privacy_policy_agreed: "true" },
  ...parts
}: Partial<FakePlatform> & { stored?: Record<string, string> } = {}): FakePlatform {
  const lines: string[] = [];
  // Clock, stores and listeners are made anew for each call, so platforms do not share them. The
  // given parts are spread last: each replaces its default as a whole, without merging, so a
  // partly changed facility must bring its other members along.
  return {
    clock: fakeClock(),
    preferences: preferencesIn(memory(stored)),
    secrets: { ...preferencesIn(memory()), onForeignChange: () => () => {} },
    tab: fakeTab(),
    http: fakeHttp(),
    lifecycle: fakeLifecycle(),
    brightness: fakeBrightness(),
    location: fakeLocation(),
    locale: { language: "zh", script: "Hans", region: "CN" },
    insets: { now: () => ({ top: 0, right: 0, bottom: 0, left: 0, keyboard: 0 }), onChange: () => () => {} },
    // Counts every UTF-16 unit as one em wide: four letters in "bold 20px serif" give 4 * 20 = 80.
    // A font without a pixel size counts as 16.
    textWidth: (text, font) => text.length * Number.parseFloat(/[\d.]+px/.exec(font)?.[0] ?? "16"),
    links: fakeLinks(),
    clipboard: fakeClipboard(),
    nativeHost,
    push: noPush,
    messenger: fakeMessenger(),
    shareSheet: noShareSheet,
    carrierLogin,
    wallet,
    album,
    downloader,
    installer,
    screenshots: fakeScreenshots(),
    device: { type: "phone", system: "web", version: device.version, build: device.build, info: device.info },
    motion: fakeMotion(),
    haptics: fakeHaptics(),
    sound: fakeSound(),
    wakeLock: fakeWakeLock(),
    reducedMotion: false,
    log: (line) => void lines.push(line),
    lines,
    ...parts,
  };
}

/**
 * A store behind promises. The entries are copied into a map, so writing never changes the record
 * that the test passed in.
 */
function memory(stored: Record<string, string> = {}) {
  const values = new Map(Object.entries(stored));
  return {
    get: async (key: string) => values.get(key),
    set: async (key: string, value: string) => void values.set(key, value),
    remove: async (key: string) => void values.delete(key),
  };
}

/**
 * Unlike `memory`, this store answers at once, without promises, and starts empty.
 */
function fakeTab(): Tab {
  const values = new Map<string, string>();
  return {
    text: (key) => values.get(key),
    setText: (key, value) => void values.set(key, value),
    remove: (key) => void values.delete(key),
  };
}

/**
 * Holds the listeners of one event. They sit in a set, so a function added twice is called once,
 * and a single cancel removes it. `tell` calls them synchronously in order of adding, so their
 * effects are there when it returns; one that is cancelled before its turn is skipped.
 */
function listeners<Event>() {
  const all = new Set<(event: Event) => void>();
  return {
    add(listener: (event: Event) => void): Cancel {
      all.add(listener);
      return () => all.delete(listener);
    },
    tell(event: Event) {
      for (const listener of all) listener(event);
    },
  };
}

function fakeLifecycle(): FakePlatform["lifecycle"] {
  const { add, tell } = listeners<AppState>();
  let state: AppState = "resumed";
  let ended = false;
  return {
    get state() {
      return state;
    },
    get ended() {
      return ended;
    },
    onChange: add,
    become(next) {
      // Set before telling, so that a listener that reads `state` finds the new value. Listeners
      // are told even when the state stays the same.
      state = next;
      tell(next);
    },
    // Does nothing: state, listeners and stored values all stay.
    restart() {},
    exit() {
      // Only noted for the test; the state does not change and no listener hears "detached".
      ended = true;
    },
  };
}

function fakeBrightness(): FakePlatform["brightness"] {
  const { add, tell } = listeners<boolean>();
  let isDark = false;
  return {
    get isDark() {
      return isDark;
    },
    onChange: add,
    become(next) {
      isDark = next;
      tell(next);
    },
  };
}

function fakeScreenshots(): FakePlatform["screenshots"] {
  const { add, tell } = listeners<void>();
  // The event carries no value, so `tell` can serve as `take` directly.
  return { onTaken: add, take: tell };
}

/**
 * A user who refuses notifications: no permission, no client id, and asking again changes nothing.
 */
const noPush: Push = {
  permission: async () => "denied",
  request: async () => false,
  clientId: async () => undefined,
  stop: async () => {},
  clear: async () => {},
};

/** The user allows nothing, and the device has never looked. */
const fakeLocation = (): Location => ({
  granted: async () => false,
  request: async () => false,
  enabled: async () => true,
  lastKnown: async () => undefined,
  // Fails like a search that finds no position, although `enabled` says that the device looks for
  // one.
  current: async () => {
    throw new Error("no position");
  },
});

function fakeLinks(): FakePlatform["links"] {
  const opened: string[] = [];
  return {
    opened,
    first: async () => undefined,
    onLink: () => () => {},
    // `push` returns the new length, at least 1, so opening succeeds each time and the address is
    // kept in `opened`.
    open: async (url) => opened.push(url) > 0,
  };
}

function fakeClipboard(): FakePlatform["clipboard"] {
  let copied = "";
  return {
    get text() {
      return copied;
    },
    async write(text) {
      copied = text;
      return true;
    },
  };
}

function fakeMessenger(): FakePlatform["messenger"] {
  const { add, tell } = listeners<MessengerResponse>();
  // Only the responses are replaced. The other members stay those of the browser's messenger, so
  // `isReachable` is false and `pay` or `authorise` reject until a test gives its own.
  return { ...messenger, onResponse: add, respond: tell };
}

const noShareSheet: ShareSheet = { isThere: false, share: async () => "cancelled" };

function fakeMotion(): FakePlatform["motion"] {
  const { add, tell } = listeners<number>();
  return { request: async () => true, onMove: add, move: tell };
}

function fakeHaptics(): FakePlatform["haptics"] {
  const felt: (keyof Haptics)[] = [];
  // Makes one function per touch, which records its own name when called.
  const feel = (touch: keyof Haptics) => () => void felt.push(touch);
  return { felt, tick: feel("tick"), mediumImpact: feel("mediumImpact"), vibrate: feel("vibrate") };
}

/** Its sounds never end by themselves. */
function fakeSound(): FakePlatform["sound"] {
  let playing: readonly Note[] = [];
  return {
    get playing() {
      return playing;
    },
    play(notes) {
      // A new array each time, so that a list read earlier by a test keeps its content.
      playing = [...playing, ...notes];
      return () => {
        // Compares notes by identity: an equal note that is another object goes on playing.
        playing = playing.filter((note) => !notes.includes(note));
      };
    },
  };
}

function fakeWakeLock(): FakePlatform["wakeLock"] {
  // Counted, not a flag: after two holds and one release the count is 1, and the lock is still
  // held.
  let holders = 0;
  return {
    get isHeld() {
      return holders > 0;
    },
    hold() {
      holders++;
      return () => void holders--;
    },
  };
}
