import type { Lunar } from "./Lunar.ts";
import { LunarView } from "./LunarView.ts";
import { TaoFestival } from "./TaoFestival.ts";
import { TaoUtil } from "./TaoUtil.ts";

/** Who comes down on the eight solar terms that begin and halve the seasons. */
const descents: Readonly<Record<string, string>> = {
  立春: "东北方度仙上圣天尊同梵炁始青天君下降",
  春分: "东方玉宝星上天尊同青帝九炁天君下降",
  立夏: "东南方好生度命天尊同梵炁始丹天君下降",
  夏至: "南方玄真万福天尊同赤帝三炁天君下降",
  立秋: "西南方太灵虚皇天尊同梵炁始素天君下降",
  秋分: "西方太妙至极天尊同白帝七炁天君下降",
  立冬: "西北方无量太华天尊同梵炁始玄天君下降",
  冬至: "北方玄上玉宸天尊同黑帝五炁天君下降",
};

/** The assemblies by the pillar of the day. */
const assemblies: Readonly<Record<string, string>> = {
  丙午: "天会",
  壬午: "地会",
  壬子: "人会",
  庚午: "日会",
  庚申: "月会",
  辛酉: "星辰会",
  甲辰: "五行会",
  甲戌: "四时会",
};

/** The day of heaven's pardon for each branch of the month, from 子 on. */
const pardons = ["甲子", "甲子", "戊寅", "戊寅", "戊寅", "甲午", "甲午", "甲午", "戊申", "戊申", "戊申", "甲子"];

/** The branch of the hidden 戊 days in each lunar month. */
const hiddenWu = "未戌辰寅午子酉申巳亥卯丑";

const fiveLa = new Set(["1-1", "5-5", "7-7", "10-1", "12-8"]);
const threeYuan = new Set(["1-15", "7-15", "10-15"]);
const threeHui = new Set(["1-7", "7-7", "10-15"]);

/** A lunar date in the Taoist calendar, with its observances and special days. */
export class Tao extends LunarView {
  static fromLunar(lunar: Lunar): Tao {
    return new Tao(lunar);
  }

  getYear(): number {
    return this.lunar.year + 2697;
  }

  /** The observances of the date (none in a leap month), then those of its solar term and its pillar. */
  getFestivals(): TaoFestival[] {
    const term = this.lunar.getJieQi();
    const moving = [
      term === "冬至" ? "元始天尊圣诞" : term === "夏至" ? "灵宝天尊圣诞" : undefined,
      descents[term],
      assemblies[this.lunar.getDayInGanZhi()],
    ].filter((name) => name !== undefined);
    return [
      ...(TaoUtil.FESTIVAL.get(`${this.getMonth()}-${this.getDay()}`) ?? []),
      ...moving.map((name) => new TaoFestival(name)),
    ];
  }

  isDayTianShe(): boolean {
    return pardons[this.lunar.monthZhiIndex] === this.lunar.getDayInGanZhi();
  }

  isDayWu(): boolean {
    return this.isDayMingWu() || this.isDayAnWu();
  }

  isDayMingWu(): boolean {
    return this.lunar.getDayGan() === "戊";
  }

  isDayAnWu(): boolean {
    return hiddenWu[Math.abs(this.getMonth()) - 1] === this.lunar.getDayZhi();
  }

  isDayBaHui(): boolean {
    return this.lunar.getDayInGanZhi() in assemblies;
  }

  isDayBaJie(): boolean {
    return this.lunar.getJieQi() in descents;
  }

  isDayWuLa(): boolean {
    return this.isDayIn(fiveLa);
  }

  isDaySanYuan(): boolean {
    return this.isDayIn(threeYuan);
  }

  isDaySanHui(): boolean {
    return this.isDayIn(threeHui);
  }
}
