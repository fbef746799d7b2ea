import { makeAutoObservable } from "mobx";
import { Draft } from "#app/core/Draft.ts";
import { t } from "#app/core/i18n/t.ts";
import type { Page } from "#app/core/router/Page.ts";
import { Inquiry } from "#app/core/tasks/Inquiry.ts";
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
  readonly reading = new Inquiry<TaiyiReading>(() => [TaiyiApi.getReading(this.record.id, this.asked)]);
  readonly matter: Draft;
  readonly note: Draft;
  private readonly birth: ReturnType<typeof birthOfMoment>;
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
    const draftOf = (kept: string, field: "shiXiang" | "note", place: string) =>
      new Draft(
        kept,
        (text) => TaiyiApi.update(id, { [field]: text }),
        place,
        async () => (await TaiyiApi.getDetail(id)).data?.[field],
      );
    this.matter = draftOf(shiXiang, "shiXiang", `taiyi ${id} matter`);
    this.note = draftOf(note, "note", `taiyi ${id} note`);
    makeAutoObservable(this, {}, { deep: false });
    this.stopReading = this.reading.follow();
  }

  get chart(): TaiyiChart {
    const method = { ...this.method, ziShiWeiMing: this.record.ziShiWeiMing };
    return taiyiChart(this.birth, method, this.today, this.offsetHour);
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

  /** What there is to say of a palace, or as long as nobody answers, who stands there. */
  async explain(palace: Palace): Promise<string> {
    const { reading, chart } = this;
    await reading.load();
    const text = reading.hasFailed ? "" : reading.told?.[0]?.answer.palaces[palace];
    const names = spiritsIn(palace, chart).map((spirit) => t(spirit));
    return text || (names.length > 0 ? `<h3>${t("星曜")}</h3><p>${names.join("、")}</p>` : "");
  }

  dispose() {
    this.stopReading();
  }

  private get asked() {
    return { ...this.method, offsetHour: this.offsetHour };
  }
}
