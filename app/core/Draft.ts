import { makeAutoObservable } from "mobx";
import { Line } from "#app/core/tasks/Line.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { connection } from "./http/connection.ts";
import { t } from "./i18n/t.ts";
import { locator } from "./locator.ts";
import { outliveReload } from "./outliveReload.ts";
import { SnackbarUtil } from "./SnackbarUtil.ts";
import { AuthController } from "./session/AuthController.ts";

/** Typing that rests so long is saved, in milliseconds. */
const PAUSE = 500;

const memberNow = () => (locator.has(AuthController) ? locator.get(AuthController).member : "");

/** A text that saves itself while it is written. What cannot be saved stays written until it can. */
export class Draft {
  text: string;
  /** The last try to save it failed. */
  hasFailed = false;
  /** What the server has; nobody knows while an answer is awaited, or when none came. */
  private kept: string | undefined;
  private readonly line = new Line();
  private stopTimer: Cancel = () => {};
  private stopWatching: Cancel | undefined;
  private readonly forget: Cancel = () => {};
  private readonly member = memberNow();

  constructor(
    kept: string,
    private readonly send: (text: string) => Promise<Pick<HttpResult<unknown>, "success" | "msg">>,
    /** Names the text in this tab, so that it outlives a reload while it is not saved. */
    place?: string,
    /** What the server has by now; nothing where it does not say. */
    private readonly ask?: () => Promise<string | undefined>,
  ) {
    this.text = kept;
    this.kept = kept;
    makeAutoObservable(this, {}, { deep: false });
    if (place)
      this.forget = outliveReload(
        place,
        () => (this.isSaved ? undefined : this.text),
        (typed: string) => this.write(typed),
      ).forget;
  }

  get isSaved(): boolean {
    return this.text === this.kept;
  }

  /** Takes what is typed. What is chosen or confirmed need not wait: `save()` follows at once. */
  write(text: string) {
    this.text = text;
    this.stopTimer();
    this.stopTimer = platform.clock.after(PAUSE, () => void this.save());
    this.stopWatching ??= this.watch();
  }

  /** Takes what a sheet that began with `before` was confirmed with. Unchanged, it replaces nothing that came meanwhile. */
  confirm(text: string, before: string): Promise<boolean> {
    if (text !== before) this.write(text);
    return this.save();
  }

  /** Sends what differs from what the server has, after everything that is on its way; yields whether all is saved. */
  save(): Promise<boolean> {
    this.stopTimer();
    return this.line.add(async () => {
      if (!this.isSaved && this.maySend) await this.sendText();
      if (this.isSaved) this.rest();
      return this.isSaved;
    });
  }

  /** The user wants another try, and to be told when that fails too. */
  retry(): Promise<boolean> {
    this.hasFailed = false;
    return this.save();
  }

  /** Takes what another device has written since. What is being written here stays. */
  async renew() {
    const { text } = this;
    if (!this.isSaved) return;
    const newest = await this.ask?.();
    if (newest !== undefined && this.isSaved && this.text === text) this.take(newest);
  }

  /** Its page is gone: it is saved once more, and never again. */
  async end() {
    await this.save();
    this.rest();
    this.forget();
  }

  private take(kept: string) {
    this.text = kept;
    this.kept = kept;
  }

  /**
   * Whoever has turned back from the login page is led there again by `retry` alone. And nothing that one member has
   * written is sent for another.
   */
  private get maySend(): boolean {
    if (this.member && this.member !== memberNow()) return false;
    return !this.hasFailed || !locator.has(AuthController) || locator.get(AuthController).hasLogin;
  }

  private async sendText() {
    const { text } = this;
    this.kept = undefined;
    const { success, msg } = await this.send(text);
    if (success) this.kept = text;
    // While nothing can be saved, each pause in typing would tell the same.
    else if (!this.hasFailed) SnackbarUtil.showError(msg || t("保存失败"));
    this.hasFailed = !success;
  }

  private watch(): Cancel {
    const save = () => void this.save();
    const stopReturn = connection.onReturn(save);
    const stopLifecycle = platform.lifecycle.onChange((state) => state !== "resumed" && save());
    return () => {
      stopReturn();
      stopLifecycle();
    };
  }

  private rest() {
    this.stopTimer();
    this.stopWatching?.();
    this.stopWatching = undefined;
  }
}
