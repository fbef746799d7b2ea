/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.5",
  /** Grows by one with each release. */
  build: 7,
  /** What is new, for people. */
  notes: [
    "跟小岚师兄闲聊几句，不再被当成心里难过",
    "财富、情感、事业的曲线高低分明",
    "深色模式和小屏手机上，更多文字看得清",
    "姓名再长，也不挡住性别和按钮",
  ],
} as const;
