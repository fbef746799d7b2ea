/*
 * Turns the names that the almanac tables list for a day into God objects and tells good ones from
 * baleful ones. Luck is not stored with a god: it follows from the god's place in the joined list
 * of names.
 */
import { dayGods } from "#engines/almanac/index.ts";
import { NameLoop } from "../culture/NameLoop.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { Luck } from "./Luck.ts";

const auspicious = [
  "天恩 鸣吠 母仓 不将 四相 鸣吠对 五合 三合 除神 月德 月空 月德合 月恩 时阴 五富 生气 金匮 相日",
  "阴德 六合 益后 青龙 续世 明堂 王日 要安 官日 吉期 福德 六仪 金堂 宝光 民日 临日 天马 敬安",
  "普护 驿马 天后 阳德 天喜 天医 司命 圣心 玉宇 守日 时德 解神 时阳 天仓 天巫 玉堂 福生 天德",
  "天德合 天愿 天赦 天符 阴神 解除",
].flatMap((line) => line.split(" "));

const baleful = [
  "五虚 五离 重日 复日 血支 天贼 土符 游祸 白虎 小耗 致死 河魁 劫煞 月煞 月建 往亡 大时 大败",
  "咸池 厌对 招摇 九坎 九焦 天罡 死神 月害 死气 月破 大耗 天牢 元武 月厌 月虚 归忌 小时 天刑",
  "朱雀 九空 天吏 地火 四击 大煞 勾陈 八专 灾煞 天火 血忌 土府 月刑 触水龙 地囊 八风 四废 四忌",
  "四穷 五墓 阴错 四耗 阳错 孤辰 小会 大会 八龙 七鸟 九虎 六蛇 天狗 行狠 了戾 岁薄 逐阵 三丧",
  "三阴 阴道冲阳 阴位 阴阳交破 阴阳俱错 阴阳击冲 鬼哭 单阴 绝阴 纯阳 阳错阴冲 七符 成日 孤阳 绝阳",
  "纯阴 大退 四离 阳破阴冲",
].flatMap((line) => line.split(" "));

/** A good or baleful influence of a day. */
export class God extends NameLoop {
  /**
   * The good names must come first, because getLuck compares the index with their number: 解除 at 59
   * is good, 五虚 at 60 baleful.
   */
  static override readonly names = [...auspicious, ...baleful];

  /**
   * Of the month only the branch counts, of the day the whole pillar. The order of the table is
   * kept.
   */
  static getDayGods(month: SixtyCycle, day: SixtyCycle): God[] {
    return dayGods(month.getEarthBranch().getIndex(), day.getIndex()).map((name) => byName.get(name) as God);
  }

  getLuck(): Luck {
    return new Luck(this.index < auspicious.length ? 0 : 1);
  }
}

/**
 * This must stand below the class, whose names it reads while the module loads.
 */
const byName = new Map(God.names.map((name, index) => [name, new God(index)]));
