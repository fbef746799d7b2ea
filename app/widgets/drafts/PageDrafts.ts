import { autorun, makeAutoObservable } from "mobx";
import type { Draft } from "#app/core/Draft.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { platform } from "#app/platform/platform.ts";
import { confirmLoss } from "./askBeforeLeaving.ts";

/** So long a page waits for its texts to be saved before it asks, in milliseconds. */
const PATIENCE = 1000;

/** All drafts that a page has shown. Whoever leaves it before they are saved is asked first. */
export class PageDrafts {
  private all: readonly Draft[] = [];
  private readonly leaving = new Once();
  private readonly stopGuard: () => void;
  private readonly stopRenewing = platform.lifecycle.onChange((state) => state === "resumed" && this.renew());

  constructor(private readonly page: Page) {
    makeAutoObservable(this, {}, { deep: false });
    this.stopGuard = autorun(() => {
      page.mayLeave = this.unsaved.length > 0 ? () => this.mayLeave() : undefined;
    });
  }

  get unsaved(): readonly Draft[] {
    return this.all.filter((draft) => !draft.isSaved);
  }

  add(draft: Draft) {
    if (!this.all.includes(draft)) this.all = [...this.all, draft];
  }

  dispose() {
    this.stopGuard();
    this.stopRenewing();
    for (const draft of this.all) void draft.end();
  }

  /** Whoever comes back to the page may have written on another device. An expired session opens no login page here. */
  private async renew() {
    const auth = locator.get(AuthController);
    await auth.refreshUserInfo();
    if (auth.hasLogin) for (const draft of this.all) void draft.renew();
  }

  /** A second tap on the way back, while the first one waits, changes nothing. */
  private async mayLeave(): Promise<boolean> {
    const answer = await this.leaving.run(async () => {
      const saved = Promise.all(this.unsaved.map((draft) => draft.save()));
      await Promise.race([saved, platform.clock.wait(PATIENCE)]);
      if (this.unsaved.length === 0) return true;
      return confirmLoss(this.page, () => this.unsaved.length === 0);
    });
    return answer === true;
  }
}
