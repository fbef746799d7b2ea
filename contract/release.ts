/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.1",
  /** Grows by one with each release. */
  build: 3,
  /** What is new, for people. */
  notes: [
    "部分命盘的强弱、喜用与虚岁已按新规则重算，您自选的判断不变",
    "可安装到手机桌面，没有网络也能打开",
    "有人填写您的邀请后，可在手机上收到通知",
    "新增政余星盘、太乙、合盘、多盘与人生K线",
    "新增专属报告，小岚师兄可以回答关于命盘的问题",
  ],
} as const;
