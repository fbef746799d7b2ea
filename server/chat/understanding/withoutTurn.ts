/** How people turn to something else, or back to it, before they say what they want. */
const TURNS = [
  "对了|那?换一?个(?:问题|话题)吧?|再问[你您]?一?[个下](?:问题|事)?",
  "好的|[好行]吧|[好行](?=那)|[嗯哦]",
  "(?:算了)?[先就]?不[说聊问看].{1,4}了(?=那|我想|再?[说聊问看算换])",
  "算了(?=换|[说聊问看算]{2}|还是)",
  "还是[说聊问看][我他她]吧",
  // 不是搬家，我是问入宅, but not 不是我不想去
  "不是.{0,8}?是想?[问说]的?",
  "我?[问说]的是(?=[他她].)",
];
const TURN = new RegExp(`^(?:${TURNS.join("|")})+(?=.{2})`);

/** 她五行缺什么，我也不知道 asks nothing about oneself. */
const UNKNOWN = /(?<=.{4})我也?不(知道|清楚|晓得)$/;

/** 我适合做什么 of 算了，换个问题，我适合做什么 */
export const withoutTurn = (text: string): string => text.replace(TURN, "").replace(UNKNOWN, "");

/** Whether somebody was taken wrong: 不是，我是问财运 still means the year that was asked about. */
export const isCorrection = (text: string): boolean => /^(不是|我?[问说]的是)/.test(text) && withoutTurn(text) !== text;
