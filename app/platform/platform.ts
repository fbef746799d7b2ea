import { type Album, album } from "./album.ts";
import { type Brightness, brightness } from "./brightness.ts";
import { type CarrierLogin, carrierLogin } from "./carrierLogin.ts";
import { type Clipboard, clipboard } from "./clipboard.ts";
import { type Clock, clock } from "./clock.ts";
import { type Device, device } from "./device.ts";
import { type Downloader, downloader } from "./downloader.ts";
import { type Haptics, haptics } from "./haptics.ts";
import { type Http, http } from "./http.ts";
import { type InsetsFacility, insets } from "./insets.ts";
import { type Installer, installer } from "./installer.ts";
import { type Lifecycle, lifecycle } from "./lifecycle.ts";
import { type Links, links } from "./links.ts";
import { deviceLocale, type Locale } from "./locale.ts";
import { type Location, location } from "./location.ts";
import { type Messenger, messenger } from "./messenger.ts";
import { type Motion, motion } from "./motion.ts";
import { type NativeHost, nativeHost } from "./nativeHost.ts";
import { type Preferences, preferences } from "./preferences.ts";
import { type Push, push } from "./push.ts";
import { type Screenshots, screenshots } from "./screenshots.ts";
import { type Secrets, secrets } from "./secrets.ts";
import { type ShareSheet, shareSheet } from "./shareSheet.ts";
import { type Sound, sound } from "./sound.ts";
import { type Tab, tab } from "./tab.ts";
import { textWidth } from "./textWidth.ts";
import { type WakeLock, wakeLock } from "./wakeLock.ts";
import { type Wallet, wallet } from "./wallet.ts";

/** Everything that the device offers, one facility a field. */
export interface Platform {
  readonly clock: Clock;
  readonly preferences: Preferences;
  readonly secrets: Secrets;
  readonly tab: Tab;
  readonly http: Http;
  readonly lifecycle: Lifecycle;
  readonly brightness: Brightness;
  readonly location: Location;
  readonly locale: Locale;
  readonly insets: InsetsFacility;
  readonly textWidth: (text: string, font: string) => number;
  readonly links: Links;
  readonly clipboard: Clipboard;
  readonly nativeHost: NativeHost;
  readonly push: Push;
  readonly messenger: Messenger;
  readonly shareSheet: ShareSheet;
  readonly carrierLogin: CarrierLogin;
  readonly wallet: Wallet;
  readonly album: Album;
  readonly downloader: Downloader;
  readonly installer: Installer;
  readonly screenshots: Screenshots;
  readonly device: Device;
  readonly motion: Motion;
  readonly haptics: Haptics;
  readonly sound: Sound;
  readonly wakeLock: WakeLock;
  /** Whether the user wants things to stand still. */
  readonly reducedMotion: boolean;
  /** Writes one line to the console. */
  log(line: string): void;
}

export let platform: Platform = {
  clock,
  preferences,
  secrets,
  tab,
  http,
  lifecycle,
  brightness,
  location,
  get locale() {
    return deviceLocale();
  },
  insets,
  textWidth,
  links,
  clipboard,
  nativeHost,
  push,
  messenger,
  shareSheet,
  carrierLogin,
  wallet,
  album,
  downloader,
  installer,
  screenshots,
  device,
  motion,
  haptics,
  sound,
  wakeLock,
  get reducedMotion() {
    return matchMedia("(prefers-reduced-motion: reduce)").matches;
  },
  log: (line) => console.log(line),
};

/** Puts another device in place: that of a web view, or a fake one in tests. */
export function setPlatform(other: Platform) {
  platform = other;
}
