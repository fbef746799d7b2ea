/*
 * Checks the Buddhist and Taoist views of a lunar date: their year numbers, observances and
 * special days. Dates enter either as lunar ones through the helpers or as Gregorian ones where a
 * solar term or a day pillar matters, since those do not follow from the lunar date at a glance.
 */
import { expect, test } from "vitest";
import { Foto, FotoUtil, Lunar, Solar, Tao } from "./index.ts";

/**
 * A negative month is the leap month of that number: -4 is 闰四月.
 */
const foto = (year: number, month: number, day: number) => Foto.fromLunar(Lunar.fromYmd(year, month, day));
const tao = (year: number, month: number, day: number) => Tao.fromLunar(Lunar.fromYmd(year, month, day));
const names = (view: Foto | Tao) => view.getFestivals().map(({ name }) => name);

test("the Buddhist table has all its observances", () => {
  // The size counts dates and the list below counts names, since one date can hold several
  // observances.
  expect(FotoUtil.FESTIVAL.size).toBe(219);
  const all = [...FotoUtil.FESTIVAL.values()].flat().map(({ name }) => name);
  expect(all).toHaveLength(358);
  expect(all.filter((name) => name === "四天王巡行")).toHaveLength(72);
  expect(all.filter((name) => name === "杨公忌")).toHaveLength(13);
});

test("the Buddha's birthday", () => {
  expect(String(foto(2025, 4, 8))).toBe("二五六九年四月初八");
  expect(names(foto(2025, 4, 8))).toEqual(["释迦牟尼佛诞", "万神善会", "善恶童子降", "九殿平等王诞", "四天王巡行"]);
});

test("a Buddhist year ends with the lunar one", () => {
  // 20 January 2025 still lies in lunar 2024, and the 29th is the first day of lunar 2025.
  expect(Foto.fromLunar(Solar.fromYmd(2025, 1, 20).getLunar()).getYear()).toBe(2568);
  expect(Foto.fromLunar(Solar.fromYmd(2025, 1, 29).getLunar()).getYear()).toBe(2569);
});

test("a leap month has the observances of its month but not its fasts", () => {
  const leap = foto(2020, -4, 7);
  expect(String(leap)).toBe("二五六四年闰四月初七");
  expect(leap.isDayYangGong()).toBe(true);
  expect(foto(2020, 4, 22).isDayZhaiGuanYin()).toBe(true);
  expect(foto(2020, -4, 22).isDayZhaiGuanYin()).toBe(false);
  expect(foto(2009, 5, 2).isMonthZhai()).toBe(true);
  expect(foto(2009, -5, 2).isMonthZhai()).toBe(false);
});

test("the six fasts take the 28th of a short month", () => {
  expect([1, 2, 3].map((month) => [foto(2024, month, 28).isDayZhaiSix(), hasThirtyDays(2024, month)])).toEqual([
    [true, false],
    [false, true],
    [true, false],
  ]);
  expect([18, 24, 1, 15].map((day) => foto(2024, 1, day).isDayZhaiSix())).toEqual([false, false, false, true]);
  expect([18, 24, 1, 16].map((day) => foto(2024, 1, day).isDayZhaiTen())).toEqual([true, true, true, false]);
});

function hasThirtyDays(year: number, month: number): boolean {
  // The day after the 29th is the 30th in a long month and the first of the next one in a short
  // month.
  return Lunar.fromYmd(year, month, 29).next().day === 30;
}

test("the solstices add their observances to those of the date", () => {
  expect(String(tao(2023, 11, 10))).toBe("四七二〇年冬月初十");
  // 22 December 2023 is the same tenth day of the eleventh month. Both names come from the term,
  // 冬至, so the date itself adds none.
  expect(names(Tao.fromLunar(Solar.fromYmd(2023, 12, 22).getLunar()))).toEqual([
    "元始天尊圣诞",
    "北方玄上玉宸天尊同黑帝五炁天君下降",
  ]);
  expect(names(Tao.fromLunar(Solar.fromYmd(2024, 6, 21).getLunar()))).toEqual([
    "灵宝天尊圣诞",
    "南方玄真万福天尊同赤帝三炁天君下降",
  ]);
});

test("the ninth of the ninth month, and an assembly by the pillar of the day", () => {
  expect(names(tao(2024, 9, 9))).toEqual([
    "北斗九皇降世之辰",
    "斗姥元君圣诞",
    "中坛元帅圣诞",
    "玄天上帝飞升",
    "酆都大帝圣诞",
  ]);
  const assembly = Tao.fromLunar(Solar.fromYmd(2024, 2, 10).getLunar());
  // The first name belongs to 1-1, the second to the day's pillar, 甲辰; those of the date come
  // first.
  expect(names(assembly)).toEqual(["天腊之辰", "五行会"]);
  expect(assembly.isDayBaHui()).toBe(true);
});

test("the special days of the Taoist calendar", () => {
  expect([tao(2024, 10, 15).isDaySanYuan(), tao(2024, 10, 15).isDaySanHui()]).toEqual([true, true]);
  expect([tao(2024, 7, 7).isDayWuLa(), tao(2024, 7, 7).isDaySanHui()]).toEqual([true, true]);
  // 2006 had a leap seventh month, and its seventh day does not inherit the special days of 7-7.
  expect([tao(2006, -7, 7).isDayWuLa(), tao(2006, -7, 7).isDaySanHui()]).toEqual([false, false]);
  expect(Tao.fromLunar(Solar.fromYmd(2024, 2, 4).getLunar()).isDayBaJie()).toBe(true);
  expect(Tao.fromLunar(Solar.fromYmd(2024, 2, 5).getLunar()).isDayBaJie()).toBe(false);
});

// A pardon needs the right pillar in the right month: 戊寅 counts in March, but in the 未 month of
// July 甲午 is wanted. The three dates of 2020 fall in leap month 4, which shares the hidden branch
// 寅 with month 4.
test.each([
  // date, pillar, 天赦, 明戊, 暗戊
  ["2024-3-15", "戊寅", true, true, false],
  ["2024-7-13", "戊寅", false, true, false],
  ["2024-5-30", "甲午", true, false, false],
  ["2020-5-26", "己巳", false, false, false],
  ["2020-6-4", "戊寅", false, true, true],
  ["2020-6-16", "庚寅", false, false, true],
])("%s, a %s day", (date, pillar, pardon, open, hidden) => {
  const [year, month, day] = date.split("-").map(Number) as [number, number, number];
  const lunar = Solar.fromYmd(year, month, day).getLunar();
  const view = Tao.fromLunar(lunar);
  // The pillar is checked first, so that an error in the calendar is told apart from one in the
  // special days.
  expect(lunar.getDayInGanZhi()).toBe(pillar);
  expect([view.isDayTianShe(), view.isDayMingWu(), view.isDayAnWu()]).toEqual([pardon, open, hidden]);
  expect(view.isDayWu()).toBe(open || hidden);
});
