import { release } from "#contract/release.ts";

type DeviceType = "pad" | "phone";

export interface Device {
  readonly type: DeviceType;
  /** What the app runs in, and so how it is renewed. */
  readonly system: "web" | "android";
  /** The app's version, for people. */
  readonly version: string;
  /** The same as a number that grows with each release. */
  readonly build: string;
  /** phoneModel, systemVersion, deviceId and deviceBrand, as far as the device tells them. */
  info(): Promise<Record<string, string>>;
}

export const device: Device = {
  get type() {
    return Math.min(screen.width, screen.height) >= 600 ? "pad" : "phone";
  },
  system: "web",
  version: release.version,
  build: String(release.build),
  info: async () => ({}),
};
