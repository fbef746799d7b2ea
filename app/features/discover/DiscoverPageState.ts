import { makeAutoObservable, reaction } from "mobx";
import { DiscoverCalendarState } from "#app/charts/almanac/DiscoverCalendarState.ts";
import { IndexApi } from "#app/core/api/IndexApi.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { connection } from "#app/core/http/connection.ts";
import { Keyed } from "#app/core/http/Keyed.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { DetailNavigationService } from "#app/features/detail/index.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import type { DiscoverToolModel, TodayYunShiModel } from "#contract/almanac.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { pillarsFromBirthday } from "#engines/days/index.ts";
import { dateText, timeText } from "#engines/localTime/index.ts";
import { lastPersonalDay } from "./lastPersonalDay.ts";
import { fetchPersonalDay, type PersonalDay } from "./PersonalDay.ts";

const VIEW_MODE = "discover_calendar_view_mode";

/** The almanac's tab: a calendar for everybody, and for members what the chosen day means for a birth. */
export class DiscoverPageState {
  readonly calendar = new DiscoverCalendarState("week");
  tools: readonly DiscoverToolModel[] = [];
  /** The day that was told last. Its figures count on their own date alone. */
  shown: PersonalDay | undefined;
  /** What became of the last question for a day. */
  state: "loading" | "ready" | "failed" | "nobody" = "loading";
  /** The record whose days are shown; by default the member's own one. */
  private archiveId: string | undefined;
  private readonly latest = new Latest();
  private readonly charting = new Once();
  private readonly keyed = new Keyed();
  private readonly auth = locator.get(AuthController);
  private readonly navigator = locator.get(Navigator);
  private readonly cancels: readonly Cancel[];

  constructor(tab: MainTab) {
    makeAutoObservable<this, "cancels">(this, { calendar: false, cancels: false }, { deep: false });
    tab.refresh = () => this.refresh();
    this.cancels = [
      reaction(
        () => this.auth.sessionId,
        () => this.forget(),
      ),
      reaction(
        () => this.calendar.day,
        () => this.load(),
        { scheduler: afterPaint },
      ),
      reaction(
        () => this.calendar.today.day,
        (_, yesterday) => this.calendar.followDay(yesterday),
      ),
      // Hours may have passed while nobody looked.
      platform.lifecycle.onChange(() => this.calendar.followClock()),
      reaction(
        () => this.calendar.viewMode,
        (viewMode) => platform.preferences.setText(VIEW_MODE, viewMode),
      ),
      connection.onReturn(() => this.loadTools()),
    ];
    void this.start();
  }

  get hasLogin(): boolean {
    return this.auth.hasLogin;
  }

  get person(): TodayYunShiModel | undefined {
    return this.shown?.person;
  }

  /** Whether the figures are those of the chosen day. */
  get isCurrent(): boolean {
    return this.shown?.date === dateText(this.calendar.day);
  }

  /** Everything about the chosen day anew. */
  async refresh() {
    this.calendar.followClock();
    await this.calendar.recallBasis();
    await Promise.all([this.load(), this.loadTools(), this.calendar.refresh()]);
  }

  load = async () => {
    if (!this.hasLogin) return;
    this.state = "loading";
    const answer = await this.latest.of(fetchPersonalDay(this.archiveId, this.calendar.day));
    if (answer === undefined) return;
    if (answer === "expired") {
      await this.auth.expire();
    } else if (answer === "failed") {
      this.state = answer;
    } else if (answer === "nobody") {
      this.state = answer;
      this.show(undefined);
    } else {
      this.state = "ready";
      this.show(answer);
      if (answer.date === dateText(this.calendar.today.day)) void lastPersonalDay.keep(answer);
    }
  };

  /** Charts the chosen moment. That makes a record, so it is asked for once. */
  startInstantChart = () =>
    this.hasLogin ? this.charting.run(() => this.chartMoment()) : this.navigator.push("/login");

  openDetail = () => {
    const { moment, filter, record, hasOwnLists } = this.calendar;
    const parameters = {
      archiveId: (hasOwnLists && this.archiveId) || "",
      date: timeText(moment).slice(0, -3),
      yiJiBasis: filter.yiJiBasis,
    };
    return this.navigator.push("/discover/detail", { parameters, argument: record?.pillars });
  };

  openEnergy = (tab: "today" | "week" | "month") => {
    const { day, today } = this.calendar;
    const date = tab === "today" && day !== today.day ? { date: dateText(day) } : {};
    return this.navigator.push("/discover/energy", { parameters: { archiveId: this.archiveId ?? "", tab, ...date } });
  };

  /** Chooses whose days are shown. */
  switchPerson = async () => {
    const parameters = { compositeStorage: "discover", archiveId: this.archiveId ?? "" };
    const chosen = await this.navigator.push<string>("/archive/select", { parameters });
    if (!chosen) return;
    this.shown = undefined;
    this.archiveId = chosen;
    this.calendar.setRecord({ id: chosen, pillars: undefined });
    this.calendar.goToday();
    await this.load();
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
    this.calendar.dispose();
    this.latest.drop();
  }

  private async start() {
    if ((await platform.preferences.text(VIEW_MODE)) === "month") this.calendar.setViewMode("month");
    void this.loadTools();
    if (!this.hasLogin) return;
    const { sessionId } = this.auth;
    const last = await lastPersonalDay.read();
    if (last && !this.shown && sessionId === this.auth.sessionId) this.show(last);
    await this.load();
  }

  /** Nothing of one member is seen by the next. After a login the main page refreshes its tabs. */
  private forget() {
    this.latest.drop();
    this.show(undefined);
    this.state = "loading";
  }

  private show(shown: PersonalDay | undefined) {
    this.shown = shown;
    this.archiveId = shown?.person.archiveId;
    this.calendar.setRecord(shown && recordOf(shown.person));
  }

  private async loadTools() {
    const { data } = await InfoApi.getDiscoverTools();
    if (data) this.tools = data;
  }

  private async chartMoment() {
    const date = timeText(this.calendar.moment);
    const gender = this.person?.gender ?? 0;
    const plain = { zhenTaiYangShi: 0, summerTime: 0, paipanType: 0 };
    const { data: archiveId, code } = await this.keyed.send({ date, gender, ...plain }, IndexApi.jiShiQiPan);
    if (archiveId) DetailNavigationService.goToDetailFromTip(archiveId);
    // Who turned back from the login page knows why.
    else if (code !== EXPIRED) SnackbarUtil.showError(t("即时起盘失败"));
  }
}

/** The chart's own pillars count; an answer without them has those of the birthday. */
function recordOf({ archiveId, birthday, stage, ...person }: TodayYunShiModel) {
  const { nianGan, nianZhi, yueGan, yueZhi, riGan, riZhi } = person;
  const pillars = riGan
    ? { yearPillar: nianGan + nianZhi, monthPillar: yueGan + yueZhi, dayPillar: riGan + riZhi }
    : pillarsFromBirthday(birthday);
  return { id: archiveId, pillars: pillars && { ...pillars, stage } };
}
