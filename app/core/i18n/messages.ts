/** Texts that the code names by an id, because their wording is long, carries values or differs from the key. */
export const messages: Readonly<Record<string, string>> = {
  起卦倒计时: "起卦 @secondss",
  五运年号摘要: "@gz@sx年（公历@date）",
  五运六气选时: "选择时间",
  运气年份说明正文:
    "<p>运气年柱是《内经》岁运推算所用的专门年柱，与传统干支纪年的年柱有所区别。</p><p>传统干支纪年通常以立春作为新旧年份的分界，岁运则有从大寒或立春起算的不同方法。因此，两者所显示的年份并不总是一致。</p><p>本应用默认以大寒交节时刻作为运气年的起点。相较于立春换年，新一岁的运气会提前开始，其结束时间也相应提前。</p><p>例如，2026年1月25日已过大寒，但尚未立春。传统干支纪年的年柱仍为乙巳，运气年柱则已进入下一年丙午。</p>",
  最多三个时间: "最多添加三个时间",
  紫微流年摘要: "流年：@year @ganZhi年 虚岁@age岁",
  紫微流月摘要: "流年：@year @ganZhi年 农历@month",
  紫微节气流月摘要: "流年：@year @ganZhi年 节气@month",
  紫微流日公历摘要: "公历 @year年@month月@day日 @weekday",
  紫微流时公历摘要: "公历 @year年@month月@day日 @weekday @hour",
};
