import { NameLoop } from "../culture/NameLoop.ts";

/** What Pengzu warns of on a day's branch. */
export class PengZuEarthBranch extends NameLoop {
  static override readonly names = [
    "子不问卜自惹祸殃 丑不冠带主不还乡 寅不祭祀神鬼不尝 卯不穿井水泉不香 辰不哭泣必主重丧 巳不远行财物伏藏",
    "午不苫盖屋主更张 未不服药毒气入肠 申不安床鬼祟入房 酉不会客醉坐颠狂 戌不吃犬作怪上床 亥不嫁娶不利新郎",
  ].flatMap((line) => line.split(" "));
}
