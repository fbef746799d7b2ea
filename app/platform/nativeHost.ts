import { NotAvailable } from "./NotAvailable.ts";

/** The part of the app that is written for the device itself, reached by channel and method. */
export interface NativeHost {
  invoke(channel: string, method: string, args?: Record<string, unknown>): Promise<unknown>;
}

/** What a phone answers that has no push service, no messenger, no home-screen widgets and no splash screen. */
const answers: Record<string, unknown> = {
  "privacy_native enable_getui_plugin": true,
  "wx_native consumePendingWxExtInfo": null,
  "push_native consumePendingNotificationIntent": null,
  "push_native resetBadge": null,
  "desktop_widgets configure": null,
  "splash remove": null,
};

export const nativeHost: NativeHost = {
  async invoke(channel, method) {
    const call = `${channel.replace("com.brelt.quon/", "")} ${method}`;
    if (!(call in answers)) throw new NotAvailable(call);
    return answers[call];
  },
};
