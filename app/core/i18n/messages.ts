/** Texts that the code names by an id, because their wording is long, carries values or differs from the key. */
export const messages: Readonly<Record<string, string>> = {
  起卦倒计时: "起卦 @secondss",
  五运年号摘要: "@gz@sx年（公历@date）",
  五运六气选时: "选择时间",
  最多三个时间: "最多添加三个时间",
  紫微流年摘要: "流年：@year @ganZhi年 虚岁@age岁",
  紫微流月摘要: "流年：@year @ganZhi年 农历@month",
  紫微流日公历摘要: "公历 @year年@month月@day日 @weekday",
  紫微流时公历摘要: "公历 @year年@month月@day日 @weekday @hour",
};
