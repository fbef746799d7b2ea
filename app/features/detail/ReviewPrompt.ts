import { AppReviewService } from "#app/core/native/AppReviewService.ts";
import { ForegroundCountdownTimer } from "#app/core/timers/ForegroundCountdownTimer.ts";
import { platform } from "#app/platform/platform.ts";

const READING_TIME = 180_000;

/** Asks for a review after some time of reading, or when a chart was read to its end. */
export class ReviewPrompt {
  private hasReachedBottom = false;
  private readonly timer = new ForegroundCountdownTimer(READING_TIME, "详情页评价计时器", () =>
    AppReviewService.tryShowReviewPopup("detail_3_min"),
  );
  private readonly unsubscribe = platform.lifecycle.onChange((state) =>
    state === "resumed" ? this.timer.resume() : this.timer.pause(),
  );

  constructor() {
    this.timer.start();
  }

  reachBottom() {
    if (this.hasReachedBottom) return;
    this.hasReachedBottom = true;
    this.timer.cancel();
    void AppReviewService.tryShowReviewPopup("detail_scroll_bottom");
  }

  dispose() {
    this.unsubscribe();
    this.timer.cancel();
  }
}
