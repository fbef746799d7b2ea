import { makeAutoObservable, reaction } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Answers } from "#app/core/tasks/Answers.ts";
import { Today } from "#app/core/timers/Today.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { showTimePickerDialog } from "#app/records/timePicker/showTimePickerDialog.tsx";
import { readSolarTime } from "#app/records/timePicker/solarTime.ts";
import { isSupportedDate, SCENES } from "#engines/days/index.ts";
import { dateText, dayOf } from "#engines/localTime/index.ts";
import { type Energies, energyIn, type Period } from "./EnergyApi.ts";
import { LocalWeather } from "./LocalWeather.ts";

export interface EnergyPageProps {
  archiveId: string;
  tab: Period;
  /** The chosen day as yyyy-MM-dd; without one it is always the present. */
  date: string;
}

/** What is shown is the answer to a question: for which period, for whom, on which date. */
export class EnergyPageState {
  tab: Period;
  /** Where somebody goes in the clothes of the day. */
  scene: string = SCENES[0].name;
  readonly today = new Today();
  readonly weather = new LocalWeather(() => this.day);
  private archiveId: string;
  private chosenDay: number | undefined;
  /** The day that was told last. */
  lastDay: Energies["today"] | undefined;
  /** The question that could not be asked. */
  private failed: string | undefined;
  private readonly answers = new Answers();
  private readonly auth = locator.get(AuthController);
  private readonly cancels: readonly Cancel[];

  constructor(
    private readonly page: Page,
    { archiveId, tab, date }: EnergyPageProps,
  ) {
    this.archiveId = archiveId;
    this.tab = tab;
    makeAutoObservable<this, "page" | "cancels">(
      this,
      { page: false, cancels: false, today: false, weather: false, energyOf: false },
      { deep: false },
    );
    const chosen = readSolarTime(date);
    if (chosen) this.selectDay(dayOf(chosen));
    this.cancels = [
      reaction(
        () => this.auth.sessionId,
        () => this.forget(),
      ),
      reaction(
        () => this.question.key,
        () => this.load(),
        { fireImmediately: true },
      ),
      () => this.today.dispose(),
      () => this.weather.dispose(),
    ];
  }

  get hasLogin(): boolean {
    return this.auth.hasLogin;
  }

  /** The day of the first tab. */
  get day(): number {
    return this.chosenDay ?? this.today.day;
  }

  get state(): "ready" | "nobody" | "failed" | "loading" {
    const answer = this.answers.answerTo(this.question);
    if (answer) return "ready";
    if (answer === null) return "nobody";
    return this.failed === this.question.key ? "failed" : "loading";
  }

  /** The day in sight: that of before stays there while another one is on its way. */
  get shownDay(): Energies["today"] | undefined {
    return this.energyOf("today") ?? (this.state === "loading" ? this.lastDay : undefined);
  }

  energyOf<Asked extends Period>(period: Asked): Energies[Asked] | undefined {
    return this.answers.answerTo(this.questionOf(period)) ?? undefined;
  }

  select = (tab: Period) => {
    this.tab = tab;
    this.page.remember({ tab });
  };

  selectDay = (day: number) => {
    if (!isSupportedDate(day)) return;
    this.chosenDay = day === this.today.day ? undefined : day;
    this.page.remember({ date: this.chosenDay === undefined ? "" : dateText(day) });
  };

  selectScene = (scene: string) => {
    this.scene = scene;
  };

  pickDay = async () => {
    const options = { title: t("选择日期"), showSiZhu: false, showHourMinute: false, forceSolarOnConfirm: true };
    const picked = await showTimePickerDialog(`${dateText(this.day)} 12:00`, options);
    const time = picked && readSolarTime(picked.birthTime);
    if (time) this.selectDay(dayOf(time));
  };

  /** From now on it is this record's energy. */
  show = (archiveId: string) => {
    this.lastDay = undefined;
    this.archiveId = archiveId;
    this.page.remember({ archiveId });
  };

  load = async () => {
    if (!this.hasLogin) return;
    const { question, archiveId } = this;
    this.failed = undefined;
    await this.answers.load([question]);
    if (question.key !== this.question.key) return;
    const answer = this.answers.answerTo(question);
    if (answer === undefined) this.failed = question.key;
    // The record is gone: the member's own one takes its place.
    else if (answer === null && archiveId) this.show("");
    else if (answer) this.adopt(answer);
    this.lastDay = this.energyOf("today") ?? this.lastDay;
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  private get question() {
    return this.questionOf(this.tab);
  }

  /** Week and month are the present ones. */
  private questionOf<Asked extends Period>(period: Asked) {
    return energyIn(period, this.archiveId, period === "today" ? this.day : this.today.day);
  }

  /** Whoever's energy was told is meant by all later questions; what is known needs no second one. */
  private adopt(answer: Energies[Period]) {
    if (answer.archiveId === this.archiveId) return;
    this.archiveId = answer.archiveId;
    this.answers.keep(this.question, answer);
    this.page.remember({ archiveId: answer.archiveId });
  }

  /** Nothing of one member is seen by the next. */
  private forget() {
    this.answers.forget();
    this.lastDay = undefined;
    void this.load();
  }
}
