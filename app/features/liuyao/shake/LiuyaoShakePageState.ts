import { makeAutoObservable } from "mobx";
import { locator } from "#app/core/locator.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { randomUuid } from "#app/core/randomUuid.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import { fromBackCounts } from "#engines/liuyao/index.ts";
import { CastSender } from "../casting/CastSender.ts";
import type { LiuyaoQuestion } from "../casting/LiuyaoQuestion.ts";
import { type Random, throwCoins } from "../casting/throws.ts";
import { coinSounds } from "./coinSounds.ts";
import { type Coin, THROW_TIME } from "./coins.ts";

const SHAKING = 3;
/** So strong a movement is meant, in m/s². */
const STRENGTH = 9;

/** Six throws of three coins, one a shake. After the last one the cast is kept by itself. */
export class LiuyaoShakePageState {
  /** Of each throw so far how many coins showed their backs; the first one is the bottom line. */
  backCounts: readonly number[] = [];
  coins: readonly Coin[] = [{ isBack: false }, { isBack: true }, { isBack: false }];
  isThrowing = false;
  /** Seconds until the cast is kept. */
  countdown: number | undefined;

  /** Names the record that comes of the throws, also when it is sent again after a reload. */
  private key = randomUuid();
  private readonly saving = new Once();
  private readonly sender: CastSender;
  private readonly stopFeeling: Cancel;
  private readonly forget: Cancel;
  private stopTime: Cancel = () => {};
  private silence: Cancel = () => {};

  constructor(
    private readonly page: Page,
    private readonly question: LiuyaoQuestion,
    private readonly random: Random = Math.random,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.sender = new CastSender(page);
    this.stopFeeling = platform.motion.onMove((acceleration) => {
      if (acceleration >= STRENGTH) this.shake();
    });
    // Nobody throws twice for one question.
    this.forget = outliveReload(
      `throws ${JSON.stringify(question)}`,
      () => (this.backCounts.length ? { backCounts: this.backCounts, key: this.key } : undefined),
      (thrown) => Object.assign(this, thrown),
    ).forget;
    if (this.isComplete) this.countDown();
  }

  dispose() {
    this.forget();
    this.stopFeeling();
    this.stopTime();
    this.silence();
  }

  get isComplete(): boolean {
    return this.backCounts.length === 6;
  }

  get canThrow(): boolean {
    return !this.isThrowing && !this.isComplete;
  }

  get canSave(): boolean {
    return this.isComplete && !this.saving.isBusy;
  }

  /** Nothing happens behind another page. */
  private get isInFront(): boolean {
    return locator.get(Navigator).top === this.page;
  }

  shake() {
    if (!this.canThrow || !this.isInFront) return;
    this.coins = throwCoins(this.random).map((isBack) => ({ isBack, place: [this.random(), this.random()] }));
    this.isThrowing = true;
    this.silence();
    this.silence = platform.sound.play(coinSounds(this.random));
    platform.haptics.vibrate();
    this.stopTime = platform.clock.after(THROW_TIME, () => this.land());
  }

  save() {
    return this.saving.run(async () => {
      this.stopTime();
      this.countdown = undefined;
      const recordId = await this.sender.send({
        ...this.question,
        key: this.key,
        method: SHAKING,
        ...fromBackCounts(this.backCounts),
      });
      if (recordId) void locator.get(Navigator).replace("/liuyao/detail", { parameters: { recordId } });
    });
  }

  private land() {
    this.isThrowing = false;
    this.backCounts = [...this.backCounts, this.coins.filter(({ isBack }) => isBack).length];
    if (this.isComplete) this.countDown();
  }

  private countDown() {
    this.countdown = 3;
    this.stopTime = platform.clock.every(1000, () => this.count());
  }

  private count() {
    if (!this.countdown || !this.isInFront) return;
    if (this.countdown > 1) this.countdown--;
    else void this.save();
  }
}
