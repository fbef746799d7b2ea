/** The newest version. An app that is still open from before learns from the server that there is this one. */
export const release = {
  version: "1.1.4",
  /** Grows by one with each release. */
  build: 6,
  /** What is new, for people. */
  notes: [
    "录入四柱时连续快点，不再漏字",
    "很多人同时使用时，页面照样很快打开",
    "小岚师兄说给孩子的运势，用适合孩子的话",
    "小岚师兄在急事里接着听，先说眼下要做的",
  ],
} as const;
