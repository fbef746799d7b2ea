/** The pictures of the solar terms, in the order of a year that begins with spring. */
const PICTURES: Readonly<Record<string, string>> = {
  立春: "1lichun",
  雨水: "2yushui",
  惊蛰: "3jingzhe",
  春分: "4chunfen",
  清明: "5qingming",
  谷雨: "6guyu",
  立夏: "7lixia",
  小满: "8xiaoman",
  芒种: "9mangzhong",
  夏至: "10xiazhi",
  小暑: "11xiaoshu",
  大暑: "12dashu",
  立秋: "13liqiu",
  处暑: "14chushu",
  白露: "15bailu",
  秋分: "16qiufen",
  寒露: "17hanlu",
  霜降: "18shuangjiang",
  立冬: "19lidong",
  小雪: "20xiaoxue",
  大雪: "21daxue",
  冬至: "22dongzhi",
  小寒: "23xiaohan",
  大寒: "24dahan",
};

/** By the simplified name. */
export const termPicture = (term: string) => `assets/images/jieqi/${PICTURES[term] ?? "jieqi_suoxuan"}.png`;
