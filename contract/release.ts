/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.2",
  /** Grows by one with each release. */
  build: 4,
  /** What is new, for people. */
  notes: [
    "部分命盘的强弱、喜用与虚岁已按新规则重算，您自选的判断不变",
    "小岚师兄听得懂更多问法，也可以接着追问",
    "命盘图片可以直接发给朋友",
    "没有网络时，浅色和深色外观都完整",
    "粘贴文字或用图片录入生辰，能认出更多写法",
  ],
} as const;
