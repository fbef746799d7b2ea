import type { SolarDay } from "#engines/kairal/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";

/** Observances that are shown by a shorter name. Of the world days no others are shown. */
const SHORT_NAMES = new Map([
  ["中国抗日战争胜利纪念日", "抗战胜利"],
  ["九一八事变纪念日", "九一八"],
  ["七七事变纪念日", "七七事变"],
  ["中国烈士纪念日", "烈士纪念"],
  ["辛亥革命纪念日", "辛亥革命"],
  ["世界残疾人日", "残疾人日"],
  ["世界红十字日", "红十字日"],
  ["世界艾滋病日", "艾滋病日"],
  ["消费者权益日", "消费者日"],
]);
const TOO_LONG = new Set(["全国中小学生安全教育日", "全民国防教育日"]);

function pickFirst(names: readonly string[]): string | undefined {
  const name = names.find((each) => !TOO_LONG.has(each));
  return name && (SHORT_NAMES.get(name) ?? name);
}

/** Modern observances are not older than what they recall. */
const MODERN_TIMES = 1950;

const modernObservances = (solar: Solar) => [
  ...solar.getFestivals(),
  ...solar.getOtherFestivals().filter((name) => SHORT_NAMES.has(name)),
];

/** What people keep on a day. Where 上巳节 meets 清明节, that is the latter. */
function festivalOf(day: SolarDay, term: string | undefined): string | undefined {
  const name = (day.getLunarDay().getFestival() ?? day.getFestival())?.getName();
  return name === "上巳节" && term === "清明" ? "清明节" : name;
}

/** The festival or solar term of a day, or what else it is known for. */
export function festivalOrTerm(day: SolarDay): string | undefined {
  const { dayIndex, culture } = day.getTermDay();
  const term = dayIndex === 0 ? culture.getName() : undefined;
  const name = festivalOf(day, term) ?? term;
  if (name) return name;
  const solar = Solar.fromYmd(day.year, day.month, day.day);
  return (
    (day.year >= MODERN_TIMES ? pickFirst(modernObservances(solar)) : undefined) ??
    pickFirst(solar.getLunar().getOtherFestivals())
  );
}

/** Whether a day is officially off (休), or a working day that makes up for one (班). */
export function getLegalHolidayBadge(day: SolarDay): "休" | "班" | undefined {
  const holiday = day.getLegalHoliday();
  return holiday && (holiday.work ? "班" : "休");
}
