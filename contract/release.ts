/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.7",
  /** Grows by one with each release. */
  build: 9,
  /** What is new, for people. */
  notes: [
    "小岚师兄跟得上整段聊天：追问、换话题、问家里人都接得住，没听准会先问您",
    "手机睡了一夜，时间和今日生日也是当下的",
    "同一条笔记在两台设备上写，不再互相覆盖",
    "报告前后说法一致，也更合年龄和处境",
    "分享今日能量的图片不再带所在地区",
  ],
} as const;
