import { makeAutoObservable, when } from "mobx";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import type { DiceFaces } from "#engines/liuyao/index.ts";
import { type Random, rollDice } from "../casting/throws.ts";

/** How long dice roll, in milliseconds. */
export const ROLL_TIME = 1500;

/** Three dice: two with eight sides for the trigrams, one with six for the line that moves. */
export class DiceRoll {
  /** What they show; nothing until they are first rolled. */
  faces: DiceFaces | undefined;
  isRolling = false;
  private cancel: Cancel = () => {};

  constructor(private readonly random: Random = Math.random) {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** The faces are known at once, and the dice come to rest on them. */
  roll() {
    this.cancel();
    this.faces = rollDice(this.random);
    this.isRolling = true;
    this.cancel = platform.clock.after(ROLL_TIME, () => {
      this.isRolling = false;
    });
  }

  stop() {
    this.cancel();
    this.isRolling = false;
  }

  /** What is cast. Dice that nobody has rolled yet do it now, for everybody to see. */
  async settle(): Promise<DiceFaces> {
    const faces = this.faces;
    if (faces) {
      this.stop();
      return faces;
    }
    this.roll();
    await when(() => !this.isRolling);
    return this.settle();
  }
}
