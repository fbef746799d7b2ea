import { makeAutoObservable } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { Draft } from "#app/core/Draft.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { HEPAN_TYPES, type HepanDetailVo } from "#contract/comparison.ts";
import { GONE } from "#contract/HttpResult.ts";
import { ComparisonApi } from "../ComparisonApi.ts";

/** What the owner of a composite finds in the end: one of several types, and as much as they like to write. */
export interface Notes {
  readonly type: Draft;
  readonly comment: Draft;
}

/** A stored composite with its notes. */
export class CompositePageState {
  composite: HepanDetailVo | undefined;
  notes: Notes | undefined;
  hasFailed = false;
  /** 0 what the charts say, 1 the notes. */
  tab: number;
  types: readonly string[] = HEPAN_TYPES;

  constructor(
    private readonly page: Page,
    private readonly id: string,
  ) {
    this.tab = page.parameters.tab === "1" ? 1 : 0;
    makeAutoObservable(this, {}, { deep: false });
    void this.load();
    void this.loadTypes();
  }

  readonly load = async () => {
    this.hasFailed = false;
    const { code, msg, data } = await ComparisonApi.getHepanDetail(this.id);
    if (code === GONE) this.page.missing = msg;
    this.hasFailed = !data;
    if (!data) return;
    this.composite = data;
    const draftOf = (field: "generalComment" | "commentDetail") =>
      new Draft(
        data[field],
        (text) => ComparisonApi.updateHepan(this.id, { [field]: text }),
        `hepan ${this.id} ${field}`,
        async () => (await ComparisonApi.getHepanDetail(this.id)).data?.[field],
      );
    this.notes = { type: draftOf("generalComment"), comment: draftOf("commentDetail") };
  };

  selectTab(tab: number) {
    this.tab = tab;
    this.page.remember({ tab: String(tab) });
    void this.notes?.comment.save();
  }

  /** A second tap takes the choice back. */
  chooseType(type: string) {
    const draft = this.notes?.type;
    draft?.write(type === draft.text ? "" : type);
    void draft?.save();
  }

  private async loadTypes() {
    const types = await locator.get(AppController).dictionaryOf("hepanType");
    if (types?.length) this.types = types;
  }
}
