import { dioClient } from "#app/core/http/DioClient.ts";

/** One stay on a page. Times are milliseconds since 1970. */
export interface StatisticsRecord {
  pageName: string;
  /** The store that the app came from. */
  source: number;
  phoneModel: string;
  appVersion: string;
  enterPageName: string;
  enterTime: number;
  quitPageName: string;
  quitTime: number;
  systemVersion: string;
  deviceId: string;
  deviceBrand: string;
  h5title?: string;
}

export const StatisticsApi = {
  action: (data: StatisticsRecord) => dioClient.request(false, "/statistics/action", { method: "POST", data }),
};
