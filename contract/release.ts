/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.3",
  /** Grows by one with each release. */
  build: 5,
  /** What is new, for people. */
  notes: [
    "输入到一半的内容，页面刷新或重新登录后仍在",
    "紫微、政余的四柱与八字不同时，会注明依据的规则",
    "小岚师兄听得懂更多急事，先告诉您怎样求助",
    "人生K线、命盘与小岚师兄对好年份的说法一致",
    "页面打开更快",
  ],
} as const;
