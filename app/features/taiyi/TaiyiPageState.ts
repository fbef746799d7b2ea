/*
 * Loads a record and holds either its ShownMoment or the reason why there is none. Loading starts
 * in the constructor and can be repeated by a retry, which first clears the failure.
 */
import { makeAutoObservable } from "mobx";
import { text } from "#app/core/i18n/t.ts";
import type { Page } from "#app/core/router/Page.ts";
import { GONE } from "#contract/HttpResult.ts";
import { ShownMoment } from "./ShownMoment.ts";
import { TaiyiApi } from "./TaiyiApi.ts";

/** The page of a stored moment, until that is there. */
export class TaiyiPageState {
  moment: ShownMoment | undefined;
  /** Why there is none. */
  failure: string | undefined;

  constructor(
    private readonly page: Page,
    private readonly recordId: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    void this.load();
  }

  async load() {
    this.failure = undefined;
    const { success, code, data, msg } = await TaiyiApi.getDetail(this.recordId);
    // A ShownMoment starts following its reading as soon as it is made, so none is made for a page
    // already closed.
    if (!this.page.isOpen) return;
    if (code === GONE) this.page.missing = msg;
    if (success) this.moment = new ShownMoment(this.page, data);
    else this.failure = msg || text("加载失败");
  }

  dispose() {
    this.moment?.dispose();
  }
}
