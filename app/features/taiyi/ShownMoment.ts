import { makeAutoObservable, reaction } from "mobx";
import { Answers } from "#app/core/Answers.ts";
import { Draft } from "#app/core/Draft.ts";
import { t } from "#app/core/i18n/t.ts";
import type { Page } from "#app/core/Page.ts";
import { platform } from "#app/platform/platform.ts";
import { birthOfMoment } from "#contract/moment.ts";
import { TaiyiChoice, type TaiyiReading, type TaiyiRecord } from "#contract/taiyi.ts";
import { minuteAt, timeOfMinute } from "#engines/bazi/index.ts";
import { type Palace, spiritsIn, type TaiyiChart, taiyiChart } from "#engines/taiyi/index.ts";
import type { ChosenMethod } from "./methods.ts";
import { TaiyiApi } from "./TaiyiApi.ts";

/** A stored moment, looked at by a method and some hours on or back. The device charts it, the server reads the chart. */
export class ShownMoment {
  method: ChosenMethod;
  offsetHour = 0;
  /** What is said of the chart, or until that is there, of the last one. */
  reading: TaiyiReading | undefined;
  readingState: "loading" | "failed" | "ready" = "loading";
  readonly matter: Draft;
  readonly note: Draft;
  private readonly birth: ReturnType<typeof birthOfMoment>;
  private readonly answers = new Answers();
  /** Beijing's, as on the server: both count the same age. */
  private readonly today = timeOfMinute(minuteAt(platform.clock.now()));
  private readonly stopReading: () => void;

  constructor(
    private readonly page: Page,
    private readonly record: TaiyiRecord,
  ) {
    const { id, shiXiang, note } = record;
    const { panStyle, algorithm, gender } = TaiyiChoice.parse(page.parameters);
    this.method = {
      panStyle: panStyle ?? record.panStyle,
      algorithm: algorithm ?? record.algorithm,
      gender: gender ?? record.gender,
    };
    this.birth = birthOfMoment(record);
    this.matter = new Draft(shiXiang, (shiXiang) => TaiyiApi.update(id, { shiXiang }));
    this.note = new Draft(note, (note) => TaiyiApi.update(id, { note }));
    makeAutoObservable(this, {}, { deep: false });
    this.stopReading = reaction(
      () => this.question.key,
      () => void this.read(),
      { fireImmediately: true },
    );
  }

  get chart(): TaiyiChart {
    const method = { ...this.method, ziShiWeiMing: this.record.ziShiWeiMing };
    return taiyiChart(this.birth, method, this.today, this.offsetHour);
  }

  /** Whether the sun over the place decides the hour. */
  get isBySun(): boolean {
    return this.birth.trueSolarTime && this.birth.longitude !== undefined;
  }

  step(hours: number) {
    this.offsetHour += hours;
  }

  /** Looks at the moment by another method, also after a reload. */
  choose(method: ChosenMethod) {
    this.method = method;
    const { panStyle, algorithm, gender } = method;
    this.page.remember({ panStyle: `${panStyle}`, algorithm: `${algorithm}`, gender: `${gender}` });
  }

  /** Asks what there is to say of the chart in sight. */
  async read() {
    const { question } = this;
    this.readingState = "loading";
    await this.answers.load([question]);
    if (question.key !== this.question.key) return;
    const reading = this.answers.answerTo(question);
    if (reading) this.reading = reading;
    this.readingState = reading ? "ready" : "failed";
  }

  /** What there is to say of a palace, or as long as nobody answers, who stands there. */
  async explain(palace: Palace): Promise<string> {
    const { question, chart } = this;
    await this.answers.load([question]);
    const text = this.answers.answerTo(question)?.palaces[palace];
    const names = spiritsIn(palace, chart).map((spirit) => t(spirit));
    return text || (names.length > 0 ? `<h3>${t("星曜")}</h3><p>${names.join("、")}</p>` : "");
  }

  dispose() {
    this.stopReading();
  }

  private get question() {
    const asked = { ...this.method, offsetHour: this.offsetHour };
    return { key: JSON.stringify(asked), ask: () => TaiyiApi.getReading(this.record.id, asked) };
  }
}
