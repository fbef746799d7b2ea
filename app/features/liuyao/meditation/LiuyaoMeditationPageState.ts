import { makeAutoObservable } from "mobx";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { platform } from "#app/platform/platform.ts";
import { inFront } from "../casting/inFront.ts";
import type { LiuyaoQuestion } from "../casting/LiuyaoQuestion.ts";
import { CUES, END, type Words, wordsAt } from "./breath.ts";

/** A cue that is noticed later than this, in seconds, is not felt any more. */
const LATE = 0.75;
const END_CUE = 36;

/** Three breaths before a cast, felt by hand, and then the way on. */
export class LiuyaoMeditationPageState {
  words: Words = wordsAt(0);
  private time = 0;
  private isLeaving = false;
  private readonly sleep = platform.wakeLock.hold();

  constructor(
    private readonly page: Page,
    private readonly question: LiuyaoQuestion,
  ) {
    makeAutoObservable<this, "time">(this, { time: false }, { deep: false });
  }

  dispose() {
    this.sleep();
  }

  /** Takes notice of the time, as often as a frame is drawn. */
  reach(time: number) {
    const hasPassed = (cue: number) => this.time < cue && cue <= time;
    const cue = CUES.findLast(hasPassed);
    if (cue !== undefined && time < END_CUE && time - cue < LATE) platform.haptics.mediumImpact();
    if (hasPassed(END_CUE)) platform.haptics.vibrate();
    if (hasPassed(END)) void this.goOn();
    this.time = time;
    const words = wordsAt(time);
    if (words.phase !== this.words.phase || words.status !== this.words.status) this.words = words;
  }

  /** The cast itself. It waits as long as another page stands in front. */
  async goOn() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    if (await inFront(this.page)) void locator.get(Navigator).replace("/liuyao/shake", { argument: this.question });
  }
}
