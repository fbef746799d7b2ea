/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.6",
  /** Grows by one with each release. */
  build: 8,
  /** What is new, for people. */
  notes: [
    "跟小岚师兄多聊几句，他更跟得上您的话",
    "手机睡了一夜，时间和今日生日也是当下的",
    "同一条笔记在两台设备上写，不再互相覆盖",
    "报告前后说法一致，也更合年龄和处境",
  ],
} as const;
