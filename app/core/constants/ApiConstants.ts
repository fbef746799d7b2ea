/** The stores that the app is given out through, with the codes that the server knows them by. */
const channels: Record<string, number> = {
  yingyongbao: 11,
  huawei: 12,
  xiaomi: 13,
  vivo: 14,
  oppo: 15,
  honor: 16,
};

const ownHost = () => globalThis.location?.origin ?? "";

/** What is fixed when the app is built. Without a setting the app talks to the server that it came from. */
export const ApiConstants = {
  get apiBaseUrl(): string {
    return import.meta.env.VITE_API_HOST ?? ownHost();
  },
  get webBaseUrl(): string {
    return import.meta.env.VITE_WEB_HOST ?? ApiConstants.apiBaseUrl;
  },
  getAndroidChannelName: (): string => (import.meta.env.VITE_CHANNEL ?? "yingyongbao").toLowerCase(),
  getAndroidChannel: (): number => channels[ApiConstants.getAndroidChannelName()] ?? 1,
};
