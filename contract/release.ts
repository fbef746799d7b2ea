/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.8",
  /** Grows by one with each release. */
  build: 10,
  /** What is new, for people. */
  notes: [
    "小岚师兄更听得懂平常说话：报生日、讲经过、问一半又回来都接得住",
    "话里提到可能危险的情形，会提醒何时拨打120",
    "过年前说“初八”“明年本命年”，按新的一年算",
  ],
} as const;
