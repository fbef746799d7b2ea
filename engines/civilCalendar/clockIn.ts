import { twoDigits } from "./twoDigits.ts";

const CLOCK = /(凌晨|中午|下午|傍晚|晚上?|[半深]?夜里?)?(\d{1,2})(?::(?=\d\d)|[时点])(\d{2}|\d(?=分)|半|一刻|三刻|)/;
const PARTS: Readonly<Record<string, string>> = { "": "00", 一刻: "15", 半: "30", 三刻: "45" };

/** 三点二十五 with figures: 03点25. */
const withFigures = (text: string) =>
  text.replace(/[零〇两一二三四五六七八九十]+(?=[点时])|(?<=[点时])[零〇一二三四五六七八九十]+(?!刻)/g, (words) => {
    const [tens = "", ones = ""] = words.includes("十") ? words.split("十") : ["零", words.slice(-1)];
    const figure = (word: string) => "零一二三四五六七八九".indexOf(word.replace("〇", "零").replace("两", "二"));
    return twoDigits((tens ? figure(tens) : 1) * 10 + (ones ? figure(ones) : 0));
  });

/** The clock in a simplified text: 14:20, 14时20分, 下午两点半, or the middle of a double hour: 未时. */
export function clockIn(text: string): string | undefined {
  const [whole, part = "", told = "", minutes = ""] = CLOCK.exec(withFigures(text)) ?? [];
  const hour = hourOf(part, Number(told));
  const minute = PARTS[minutes] ?? minutes.padStart(2, "0");
  if (whole) return hour !== undefined && hour < 24 && Number(minute) < 60 ? `${twoDigits(hour)}:${minute}` : undefined;
  const [, branch] = /([子丑寅卯辰巳已己午未申酉戌戊亥])时/.exec(text) ?? [];
  if (!branch) return undefined;
  const place = "子丑寅卯辰巳午未申酉戌亥".indexOf(branch.replace(/[已己]/, "巳").replace("戊", "戌"));
  return `${twoDigits(place * 2)}:00`;
}

const BEGINS_WITH_CLOCK =
  /^[,、(]?((出生)?时[间辰刻]:?)?([早清]晨|[早晚]上|[上下中]午|凌晨|傍晚|晚|[半深]?夜里?)?(\d{1,2}[:时点]|[^\d,:]时)/;

/** The clock that a text begins with, as one that goes on after a date does. */
export const clockFirstIn = (text: string): string | undefined =>
  BEGINS_WITH_CLOCK.test(withFigures(text)) ? clockIn(text) : undefined;

/** 晚上9点 is 21. To which day 晚上12点 belongs nobody can tell. */
function hourOf(part: string, hour: number): number | undefined {
  if (!part || hour > 12) return hour;
  if (part === "凌晨") return hour % 12;
  if (/[晚夜]/.test(part) && part !== "傍晚") return hour > 4 && hour < 12 ? hour + 12 : undefined;
  return part === "中午" && hour > 4 ? hour : (hour % 12) + 12;
}
