/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.9",
  /** Grows by one with each release. */
  build: 11,
  /** What is new, for people. */
  notes: [
    "和小岚师兄聊得更久：换话题、说错了更正、讲一长段经过，都跟得上",
    "字体放大后，档案、表单和登录页都看得全",
    "加拿大西部、摩洛哥和古巴的时区已更正；在国外，“今天”按当地日期算",
  ],
} as const;
