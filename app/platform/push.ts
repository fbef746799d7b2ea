/** Messages that reach the device while the app is closed, and the notifications that show them. */
export interface Push {
  /** "denied" also where the device has no push. */
  permission(): Promise<NotificationPermission>;
  request(): Promise<boolean>;
  /** By which the server reaches this device, as a text; nothing where that cannot be had. */
  clientId(key: string): Promise<string | undefined>;
  /** Nothing reaches this device any more. */
  stop(): Promise<void>;
  /** Takes away the notifications that still stand there, and with them the mark on the app's icon. */
  clear(): Promise<void>;
}

/** Where the relay of the browser's maker cannot be reached, the browser does not answer. */
const PATIENCE = 5000;

// `ready` would never answer where no worker is registered.
const worker = () => navigator.serviceWorker?.getRegistration() ?? Promise.resolve(undefined);

/** The push of browsers. It needs a safe connection, and the worker. */
export const push: Push = {
  permission: async () =>
    "PushManager" in globalThis && (await worker()) !== undefined ? Notification.permission : "denied",
  request: async () => (await Notification.requestPermission()) === "granted",
  async clientId(key) {
    const manager = (await worker())?.pushManager;
    const late = new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE, undefined));
    const subscription = manager && (await Promise.race([subscribe(manager, key), late]));
    return subscription && JSON.stringify(subscription);
  },
  async stop() {
    const subscription = await (await worker())?.pushManager?.getSubscription();
    await subscription?.unsubscribe();
  },
  async clear() {
    for (const notification of (await (await worker())?.getNotifications()) ?? []) notification.close();
  },
};

async function subscribe(manager: PushManager, key: string) {
  const known = await manager.getSubscription();
  if (known && keyOf(known) === key) return known;
  // A server with a new database has a new key, which the browser refuses beside the old one.
  await known?.unsubscribe();
  return manager.subscribe({ userVisibleOnly: true, applicationServerKey: key });
}

const keyOf = ({ options }: PushSubscription) =>
  btoa(String.fromCharCode(...new Uint8Array(options.applicationServerKey ?? new ArrayBuffer())))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replace(/=+$/, "");
