import { NameLoop } from "../culture/NameLoop.ts";

/** What Pengzu warns of on a day's stem. */
export class PengZuHeavenStem extends NameLoop {
  static override readonly names = [
    "甲不开仓财物耗散 乙不栽植千株不长 丙不修灶必见灾殃 丁不剃头头必生疮 戊不受田田主不祥 己不破券二比并亡",
    "庚不经络织机虚张 辛不合酱主人不尝 壬不泱水更难提防 癸不词讼理弱敌强",
  ].flatMap((line) => line.split(" "));
}
