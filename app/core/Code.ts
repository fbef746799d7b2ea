import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import { serverAnswers } from "./http/connection.ts";

/** Code that comes when it is first needed, or earlier when the app has time. */
export class Code<Part> {
  part: Part | undefined;
  hasFailed = false;
  private loading: Promise<void> | undefined;

  constructor(private readonly fetch: () => Promise<Part>) {
    makeAutoObservable(this, {}, { deep: false, autoBind: true });
  }

  /** Ends when the code is there, or could not be had. */
  load(): Promise<void> {
    this.loading ??= this.ask();
    return this.loading;
  }

  /** Most browsers never ask again for code that did not come once: there only a new start brings it. */
  async retry() {
    await this.load();
    if (this.hasFailed && (await serverAnswers())) platform.lifecycle.restart();
  }

  private async ask() {
    this.hasFailed = false;
    try {
      this.part = await this.fetch();
    } catch {
      this.hasFailed = true;
      this.loading = undefined;
    }
  }
}
