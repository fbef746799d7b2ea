import { yearAt } from "../../readings/moments.ts";

const FIGURES = "〇零一二三四五六七八九";
const NUMBER = "(?:\\d{1,2}|[一二三四五六七八九十廿]{1,3})";
const BESIDE = "(?:的|[\\s,，、.]|[农阴阳公新旧]历)*";
const YEAR = `(?:(?<!\\d)(?:(?:19|20)?\\d\\d)|[一二]?[九〇零]?[${FIGURES}]{2})`;
const PART_OF_DAY = "(?:凌晨|[清大]?早上?|早晨|[上中下]午|晌午|傍晚|晚上|夜里|半夜|天[没快刚]?[亮黑])";
const CLOCK = `(?:${NUMBER}[点:：](?:${NUMBER}分?|半|多|过|一刻|三刻)?|[子丑寅卯辰巳午未申酉戌亥]时)(?:左右)?`;

/** 89年6月17早上七点, 六八年腊月十八 and 1990-03-05 */
const DATE = new RegExp(
  `(${YEAR})(?:年|(?=[-./]))[-./]?${BESIDE}(?:${NUMBER}|[正冬腊])(?:月份?|[-./])${BESIDE}初?${NUMBER}[日号]?` +
    `(?:${BESIDE}(?:${PART_OF_DAY}+的?(?:${CLOCK})?|${CLOCK}))?(?:出?生的?)?`,
  "g",
);
/** 属猴，六八年的 */
const YEAR_ALONE = new RegExp(`(${YEAR})年(?:出?生的?|的?(?=属|$|[^一-龥\\d]))`, "g");

/** So births stand in what is read: whoever tells one asks about no time by it. */
const BIRTH = "某日生";

const numberOf = (year: string): number =>
  Number([...year].map((each) => (/\d/.test(each) ? each : Math.max(0, FIGURES.indexOf(each) - 1))).join(""));

/** 2024年3月5日财运怎么样 asks about a day that has been. */
const IS_ASKED = /^(?:那天|当天|的?(?:[财运宜忌]|适合|怎么样|黄历)|是(?:星期|周|礼拜|什么日子))/;
/** Nobody asks about the years from 1940 on. */
const OLDEST = 40;

/** A text without the births that it tells. A year of two figures is one that has been. */
export function withoutBirths(text: string, now: number): string {
  const present = yearAt(now);
  const isOver = (written: string) => {
    const year = numberOf(written);
    return year < 100 ? year >= OLDEST || year < present % 100 : year < present;
  };
  return text
    .replace(DATE, (found, year, at, whole) =>
      isOver(year) && !IS_ASKED.test(whole.slice(at + found.length)) ? BIRTH : found,
    )
    .replace(YEAR_ALONE, (found, year) => (numberOf(year) % 100 >= OLDEST && isOver(year) ? BIRTH : found));
}
