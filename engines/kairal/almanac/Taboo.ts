/*
 * Looks up what a day or a double hour recommends and forbids, and turns the names found into
 * Taboo objects. Each of the four lookups reduces its pillars to the two indices its table is
 * keyed by, then passes the names through one shared map.
 */
import { dayAvoids, dayRecommends, hourAvoids, hourRecommends } from "#engines/almanac/index.ts";
import { NameLoop } from "../culture/NameLoop.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";

/** An activity that a day or a double hour recommends (宜) or forbids (忌). */
export class Taboo extends NameLoop {
  static override readonly names = [
    "祭祀 祈福 求嗣 开光 塑绘 齐醮 斋醮 沐浴 酬神 造庙 祀灶 焚香 谢土 出火 雕刻 嫁娶 订婚 纳采",
    "问名 纳婿 归宁 安床 合帐 冠笄 订盟 进人口 裁衣 挽面 开容 修坟 启钻 破土 安葬 立碑 成服 除服",
    "开生坟 合寿木 入殓 移柩 普渡 入宅 安香 安门 修造 起基 动土 上梁 竖柱 开井开池 作陂放水 拆卸",
    "破屋 坏垣 补垣 伐木做梁 作灶 解除 开柱眼 穿屏扇架 盖屋合脊 开厕 造仓 塞穴 平治道涂 造桥 作厕",
    "筑堤 开池 伐木 开渠 掘井 扫舍 放水 造屋 合脊 造畜稠 修门 定磉 作梁 修饰垣墙 架马 开市 挂匾",
    "纳财 求财 开仓 买车 置产 雇佣 出货财 安机械 造车器 经络 酝酿 作染 鼓铸 造船 割蜜 栽种 取渔",
    "结网 牧养 安碓磑 习艺 入学 理发 探病 见贵 乘船 渡水 针灸 出行 移徙 分居 剃头 整手足甲 纳畜",
    "捕捉 畋猎 教牛马 会亲友 赴任 求医 治病 词讼 起基动土 破屋坏垣 盖屋 造仓库 交易 立券 安机 会友",
    "求医疗病 诸事不宜 馀事勿取 行丧 断蚁 归岫",
  ].flatMap((line) => line.split(" "));

  /**
   * Days are keyed by the month's branch, 0 to 11, and the day's place among the sixty; the
   * month's stem has no influence.
   */
  static getDayRecommends(month: SixtyCycle, day: SixtyCycle): Taboo[] {
    return taboos(dayRecommends(month.getEarthBranch().getIndex(), day.getIndex()));
  }

  static getDayAvoids(month: SixtyCycle, day: SixtyCycle): Taboo[] {
    return taboos(dayAvoids(month.getEarthBranch().getIndex(), day.getIndex()));
  }

  /**
   * Here the day comes first with its whole pillar, and the hour gives only its branch. Swapping
   * the two would still type-check, as both are numbers.
   */
  static getHourRecommends(day: SixtyCycle, hour: SixtyCycle): Taboo[] {
    return taboos(hourRecommends(day.getIndex(), hour.getEarthBranch().getIndex()));
  }

  static getHourAvoids(day: SixtyCycle, hour: SixtyCycle): Taboo[] {
    return taboos(hourAvoids(day.getIndex(), hour.getEarthBranch().getIndex()));
  }
}

/**
 * Built once after the class, since it needs the names; lists therefore share their Taboo objects.
 */
const byName = new Map(Taboo.names.map((name, index) => [name, new Taboo(index)]));
/**
 * Keeps the table's order. The cast holds only while each name in the tables also stands in
 * Taboo.names.
 */
const taboos = (names: string[]) => names.map((name) => byName.get(name) as Taboo);
