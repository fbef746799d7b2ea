import { text } from "#app/core/i18n/t.ts";
import type { DiscoverYiJiBasis } from "./DiscoverFilterState.ts";

/** Activities that a day can suit, under a title. */
interface DiscoverLifeYiJiCategory {
  readonly title: string;
  readonly items: readonly string[];
}

const group = (title: string, items: string): DiscoverLifeYiJiCategory => ({ title, items: items.split(" ") });

const byChart = [
  group(text("感情社交"), "表白 交友 叙旧 约会 追求 桃花 内涵"),
  group(text("工作事务"), "策划 就职 开会 协商 理财"),
  group(text("学习成长"), "阅读 深思 反思 探索 演讲"),
  group(text("居家生活"), "购物 栽种 迁居 下厨 料理家事 孝敬长辈 断舍离 大扫除"),
  group(text("健康养护"), "慢跑 休养 按摩 瑜伽 锻炼 美发"),
  group(text("出行娱乐"), "郊游 恶作剧 牌局 旅行 饮酒 观影 唱歌 品尝美食 手作 打球 玩游戏"),
];

/** The activities of the first group stand in no other one. */
const byAlmanac = [
  group(text("常用"), "嫁娶 纳采 订盟 修造 动土 会亲友 出行 开市 安床 入宅 移徙 祈福"),
  group(text("祈福礼俗"), "祭祀 开光 塑绘 斋醮 造庙 谢土 出火 安香"),
  group(text("婚姻家庭"), "问名 合帐 冠笄 进人口 裁衣"),
  group(text("丧葬祭扫"), "修坟 启钻 破土 安葬 立碑 成服 除服 开生坟 合寿木 入殓 移柩"),
  group(text("搬家居住"), "分居 安门 作灶 扫舍"),
  group(text("建筑修造"), "起基 上梁 竖柱 拆卸 补垣 开柱眼 开厕 塞穴 造桥 开池 开渠 掘井 合脊 定磉 作梁 架马 盖屋"),
  group(text("开业交易"), "挂匾 纳财 开仓 置产 出货财 交易 立券"),
  group(text("生产农事"), "经络 造船 栽种 取渔 牧养 安碓磑 纳畜 捕捉 伐木 造畜稠"),
  group(text("生活出行及其他"), "入学 理发 针灸 治病 赴任 诸事不宜 馀事勿取"),
];

export const activityGroups: Readonly<Record<DiscoverYiJiBasis, readonly DiscoverLifeYiJiCategory[]>> = {
  baziChart: byChart,
  traditionalAlmanac: byAlmanac,
};
