import { qiAccurate } from "#engines/astronomy/index.ts";
import { LoopKairal } from "../culture/LoopKairal.ts";
import { JulianDay } from "../solar/JulianDay.ts";
import { ThreePhenology } from "./ThreePhenology.ts";

/** A line a solar term, from 冬至 on. */
const names = `
  蚯蚓结 麋角解 水泉动
  雁北乡 鹊始巢 雉始雊
  鸡始乳 征鸟厉疾 水泽腹坚
  东风解冻 蛰虫始振 鱼陟负冰
  獭祭鱼 候雁北 草木萌动
  桃始华 仓庚鸣 鹰化为鸠
  玄鸟至 雷乃发声 始电
  桐始华 田鼠化为鴽 虹始见
  萍始生 鸣鸠拂其羽 戴胜降于桑
  蝼蝈鸣 蚯蚓出 王瓜生
  苦菜秀 靡草死 麦秋至
  螳螂生 鵙始鸣 反舌无声
  鹿角解 蜩始鸣 半夏生
  温风至 蟋蟀居壁 鹰始挚
  腐草为萤 土润溽暑 大雨行时
  凉风至 白露降 寒蝉鸣
  鹰乃祭鸟 天地始肃 禾乃登
  鸿雁来 玄鸟归 群鸟养羞
  雷始收声 蛰虫坯户 水始涸
  鸿雁来宾 雀入大水为蛤 菊有黄花
  豺乃祭兽 草木黄落 蛰虫咸俯
  水始冰 地始冻 雉入大水为蜃
  虹藏不见 天气上升地气下降 闭塞而成冬
  鹖鴠不鸣 虎始交 荔挺出
`
  .trim()
  .split(/\s+/);

/** One of the 72 pentads, five degrees of the Sun's way each, with what nature does in it. */
export class Phenology extends LoopKairal {
  readonly year: number;

  /** The year begins with the winter solstice of the December before. Any index is accepted and carried into it. */
  constructor(year: number, index: number) {
    super(names, index);
    this.year = Math.trunc((year * names.length + index) / names.length);
  }

  static fromIndex(year: number, index: number): Phenology {
    return new Phenology(year, index);
  }

  next(n: number): Phenology {
    return new Phenology(this.year, this.index + n);
  }

  /** The moment, in Beijing time, at which the Sun reaches the pentad. */
  getJulianDay(): JulianDay {
    const turns = this.year - 1999 + (this.index - 18) / names.length;
    return JulianDay.fromJ2000(qiAccurate(2 * Math.PI * turns));
  }

  getThreePhenology(): ThreePhenology {
    return new ThreePhenology(this.index);
  }
}
