/*
 * Counts down a span that can be interrupted: a start sets one platform timer for what remains,
 * and a pause drops it and subtracts the time since that start. Whether `stop` is set tells
 * running from idle, so a repeated start or pause changes nothing. `finished` bars any restart
 * after the end or a cancel.
 */
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";

/** Runs once after the app has been in the foreground for so many milliseconds; its owner says when it is. */
export class ForegroundCountdownTimer {
  private stop: Cancel | undefined;
  private startedAt = 0;
  private finished = false;

  constructor(
    private remaining: number,
    private readonly tag: string,
    private readonly onFinish: () => void,
  ) {}

  start() {
    if (this.finished || this.stop) return;
    if (this.remaining <= 0) {
      this.finish();
      return;
    }
    this.startedAt = platform.clock.now();
    this.stop = platform.clock.after(this.remaining, () => this.finish());
    this.log(`开始计时，剩余 ${minutes(this.remaining)}`);
  }

  pause() {
    if (!this.stop) return;
    const elapsed = platform.clock.now() - this.startedAt;
    this.halt();
    // A timer that fires late can leave more elapsed than remained; with 0 the next start finishes
    // at once.
    this.remaining = Math.max(0, this.remaining - elapsed);
    this.log(`暂停计时，本次前台 ${minutes(elapsed)}，剩余 ${minutes(this.remaining)}`);
  }

  resume() {
    this.start();
  }

  /** For good. */
  cancel() {
    this.halt();
    this.finished = true;
  }

  private finish() {
    this.halt();
    // Set before onFinish runs, so a start() from inside it does nothing.
    this.finished = true;
    this.log("计时完成");
    this.onFinish();
  }

  private halt() {
    this.stop?.();
    this.stop = undefined;
  }

  private log(message: string) {
    platform.log(`${this.tag}: ${message}`);
  }
}

/** 95700 is written 1m35s. */
function minutes(milliseconds: number): string {
  const seconds = Math.trunc(milliseconds / 1000);
  return `${Math.trunc(seconds / 60)}m${twoDigits(seconds % 60)}s`;
}
