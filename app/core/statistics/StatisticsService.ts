import { StatisticsApi, type StatisticsRecord } from "#app/core/api/StatisticsApi.ts";
import { ApiConstants } from "#app/core/constants/ApiConstants.ts";
import { platform } from "#app/platform/platform.ts";

const BACKGROUND = "切到后台";
const FOREGROUND = "切回前台";
/** The same page entered again within this time counts once. */
const REPEAT_TIME = 1000;
/** So long a record rests: whoever changes pages has a use for the phone's time. */
const REST = 1000;

interface Stay {
  pageName: string;
  source: string | undefined;
  since: number;
  webTitle: string | undefined;
}

type Visit = Pick<StatisticsRecord, "pageName" | "quitPageName" | "enterTime" | "quitTime"> & {
  enterPageName: string | undefined;
  webTitle?: string | undefined;
};

/** Reports how long the user stays on each page: one record whenever a page is left. */
export class Statistics {
  private stay: Stay | undefined;
  /** Since when the app is in the background. */
  private pausedAt: number | undefined;
  private device: Omit<StatisticsRecord, keyof Visit | "h5title"> | undefined;
  private readonly unsent: StatisticsRecord[] = [];

  /** Nothing is reported before this is done, and it waits for the user's consent. */
  async init() {
    const source = ApiConstants.getAndroidChannel();
    const appVersion = platform.device.version;
    const { phoneModel = "", systemVersion = "", deviceId = "", deviceBrand = "" } = await platform.device.info();
    this.device = { source, phoneModel, appVersion, systemVersion, deviceId, deviceBrand };
  }

  onPageEnter(pageName: string, source?: string, webTitle?: string) {
    if (this.pausedAt !== undefined) return;
    const now = platform.clock.now();
    const left = this.stay;
    if (left?.pageName === pageName && left.source === source && now - left.since < REPEAT_TIME) return;
    platform.log(`页面统计: ${pageName} ← ${source ?? "无"}`);
    if (left) this.reportStay(left, pageName, now);
    this.stay = { pageName, source, since: now, webTitle };
  }

  /** The app is about to end. */
  onPageExit() {
    if (this.stay) this.reportStay(this.stay, "", platform.clock.now());
    this.send();
  }

  onAppPaused() {
    if (this.pausedAt !== undefined) return;
    this.pausedAt = platform.clock.now();
    if (this.stay) this.reportStay(this.stay, BACKGROUND, this.pausedAt);
    this.send();
  }

  onAppResumed() {
    if (this.pausedAt === undefined) return;
    const now = platform.clock.now();
    if (this.stay) {
      const { pageName } = this.stay;
      this.report({
        pageName: BACKGROUND,
        enterPageName: pageName,
        enterTime: this.pausedAt,
        quitPageName: pageName,
        quitTime: now,
      });
      this.stay = { ...this.stay, source: FOREGROUND, since: now };
    }
    this.pausedAt = undefined;
  }

  private reportStay({ pageName, source, since, webTitle }: Stay, quitPageName: string, quitTime: number) {
    this.report({ pageName, enterPageName: source, enterTime: since, quitPageName, quitTime, webTitle });
  }

  private report({ webTitle, enterPageName = "", ...visit }: Visit) {
    if (!this.device) return;
    this.unsent.push({ ...visit, enterPageName, ...this.device, ...(webTitle && { h5title: webTitle }) });
    platform.clock.after(REST, () => this.send());
  }

  private send() {
    for (const record of this.unsent.splice(0)) void StatisticsApi.action(record);
  }
}

export const StatisticsService = new Statistics();
