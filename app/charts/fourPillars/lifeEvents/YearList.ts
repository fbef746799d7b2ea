import { makeAutoObservable } from "mobx";
import type { YearGanZhi } from "#contract/lifeYears.ts";

type Year = Pick<YearGanZhi, "year" | "ganZhi">;

/** The years or periods that an event can belong to, and the one that is chosen. */
export class YearList {
  entries: readonly YearGanZhi[] = [];
  index = 0;
  state: "new" | "loading" | "failed" | "done" = "new";

  constructor(
    /** Answers nothing when that fails. */
    private readonly ask: () => Promise<readonly YearGanZhi[] | undefined>,
    /** The one that the event begins with; without it that is the present one. */
    public first: Year | undefined,
  ) {
    makeAutoObservable(this, {}, { deep: false });
  }

  get chosen(): YearGanZhi | undefined {
    return this.entries[this.index];
  }

  async load() {
    if (this.state === "loading" || this.state === "done") return;
    this.state = "loading";
    const years = await this.ask();
    if (years) this.take(years);
    this.state = years ? "done" : "failed";
  }

  /** The year of an event may be none of this life any more, when the birth was corrected. It stays in its place. */
  private take(years: readonly YearGanZhi[]) {
    const { first } = this;
    const place = years.findIndex((each) =>
      first ? each.year === first.year && each.ganZhi === first.ganZhi : each.check === 1,
    );
    if (place >= 0 || !first) {
      this.entries = years;
      this.index = Math.max(0, place);
      return;
    }
    const later = years.findIndex(({ year }) => year > first.year);
    this.index = later < 0 ? years.length : later;
    this.entries = years.toSpliced(this.index, 0, first);
  }
}
