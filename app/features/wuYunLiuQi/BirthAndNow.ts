import { makeAutoObservable } from "mobx";
import { Inquiry } from "#app/core/tasks/Inquiry.ts";
import { platform } from "#app/platform/platform.ts";
import type { WuyunliuqiCopyModel } from "#contract/wuYunLiuQi.ts";
import { minuteAt, minuteOf, readBirthTime } from "#engines/bazi/index.ts";
import { type WuYunLiuQi, wuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import { WuyunliuqiApi } from "./WuyunliuqiApi.ts";

/** The movements and qi of a birth, and those of the moment at which somebody asks for the present ones. */
export class BirthAndNow {
  isNow = false;
  readonly reading = new Inquiry<WuyunliuqiCopyModel>(() => (this.shown ? [WuyunliuqiApi.getCopy(this.shown)] : []));
  private minute = minuteAt(platform.clock.now());

  /** The birth by the clock of Beijing, once it is known: 2001-05-20 10:30 */
  constructor(private readonly birth: () => string | undefined) {
    makeAutoObservable<this, "birth">(this, { birth: false }, { deep: false });
  }

  get ofBirth(): WuYunLiuQi | undefined {
    const birth = this.birth();
    return birth ? wuYunLiuQi(minuteOf(readBirthTime(birth, false))) : undefined;
  }

  get ofNow(): WuYunLiuQi {
    return wuYunLiuQi(this.minute);
  }

  get shown(): WuYunLiuQi | undefined {
    return this.isNow ? this.ofNow : this.ofBirth;
  }

  choose(isNow: boolean) {
    this.isNow = isNow;
    this.minute = minuteAt(platform.clock.now());
  }
}
