import fc from "fast-check";
import { beforeEach, describe, expect, test } from "vitest";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { PickerTab, TimePickerDialogState, type TimePickerOptions } from "./TimePickerDialogState.ts";

const { solar, lunar, siZhu } = PickerTab;

beforeEach(() => {
  setPlatform(fakePlatform());
  SnackbarUtil.message = undefined;
});

const open = (time = "", options: TimePickerOptions = {}) => new TimePickerDialogState(time, options);

/** What each tab would answer, without leaving the one that is shown. */
const answers = (picker: TimePickerDialogState) => {
  const shown = picker.currentTab;
  const all = Object.values(PickerTab).map((tab) => {
    picker.currentTab = tab;
    return picker.handleConfirm()?.birthTime;
  });
  picker.currentTab = shown;
  return all;
};

test.each([
  ["", ["2000-06-15 12:30", "2000-五月-十四 12:30"]],
  ["unreadable", ["2000-06-15 12:30", "2000-五月-十四 12:30"]],
  ["2023-02-30 10:00", ["2023-03-02 10:00", "2023-二月-十一 10:00"]],
  ["2024-02-10", ["2024-02-10 00:00", "2024-正月-初一 00:00"]],
  ["1500-02-29 08:00", ["1500-02-29 08:00", "1500-二月-初一 08:00"]],
  ["1582-10-10 08:00", ["1582-10-15 08:00", "1582-九月-十九 08:00"]],
  ["2150-05-01 08:00", ["2099-05-01 08:00", "2099-三月-十二 08:00"]],
  ["2020-闰四月-初一 08:05", ["2020-05-23 08:05", "2020-闰四月-初一 08:05"]],
  ["2020年闰四月初一 8:5", ["2020-05-23 08:05", "2020-闰四月-初一 08:05"]],
  ["5-正月-初一 25:70", ["0005-01-29 23:59", "5-正月-初一 23:59"]],
  // What never was is not made up: the wheels stay from there on.
  ["2020-闰四月-初一", ["2000-06-15 12:30", "2000-五月-十四 12:30"]],
  ["2021-闰四月-初一 08:05", ["2000-06-15 12:30", "2021-五月-十四 12:30"]],
  ["2020-闰四月-三十 08:05", ["2000-06-15 12:30", "2020-闰四月-十四 12:30"]],
])("%j opens at %j", (time, expected) => {
  expect(answers(open(time)).slice(0, 2)).toEqual(expected);
});

test.each<[TimePickerOptions, number, number]>([
  [{}, solar, 3],
  [{ initialCalendarType: 1 }, lunar, 3],
  [{ initialCalendarType: 2 }, siZhu, 3],
  [{ initialCalendarType: 2, showSiZhu: false }, solar, 2],
])("%j opens tab %i of %i", (options, tab, count) => {
  const picker = open("", options);
  expect([picker.currentTab, picker.tabs.length]).toEqual([tab, count]);
});

test("a lunar time is answered as it reads, or as a solar one when the caller wants that", () => {
  const picked = (options: TimePickerOptions) =>
    open("2020-闰四月-初一 08:05", { initialCalendarType: 1, ...options }).handleConfirm();
  const displayTime = "2020年闰四月初一 08:05";
  expect(picked({})).toEqual({ calendarType: 1, birthTime: "2020-闰四月-初一 08:05", displayTime });
  expect(picked({ forceSolarOnConfirm: true })).toEqual({
    calendarType: 1,
    birthTime: "2020-05-23 08:05",
    displayTime,
  });
});

describe("wheels", () => {
  test.each([
    ["2023-01-31 10:00", "month", 1, "2023-02-28 10:00"],
    ["2024-01-31 10:00", "month", 1, "2024-02-29 10:00"],
    ["2024-02-29 10:00", "year", 2022, "2023-02-28 10:00"],
    ["1582-09-10 10:00", "month", 9, "1582-10-15 10:00"],
    ["1582-10-01 10:00", "day", 4, "1582-10-15 10:00"],
    ["1582-10-01 10:00", "day", 20, "1582-10-31 10:00"],
  ] as const)("%s with the %s at place %i is %s", (time, wheel, place, expected) => {
    const picker = open(time);
    picker.turn(wheel, place);
    expect(picker.handleConfirm()?.birthTime).toBe(expected);
  });

  test.each([
    ["2020-六月-初一 08:00", "year", 2020, "2021-六月-初一 08:00"],
    ["2020-闰四月-初一 08:00", "year", 2020, "2021-四月-初一 08:00"],
    ["2023-腊月-三十 08:00", "year", 2023, "2024-腊月-廿九 08:00"],
    ["2020-四月-三十 08:00", "month", 4, "2020-闰四月-廿九 08:00"],
  ] as const)("%s with the %s at place %i is %s", (time, wheel, place, expected) => {
    const picker = open(time, { initialCalendarType: 1 });
    picker.turn(wheel, place);
    expect(picker.handleConfirm()?.birthTime).toBe(expected);
  });

  test("rows that only pass leave no trace", () => {
    const picker = open("2023-01-31 10:00");
    for (const month of [1, 2, 3, 4]) picker.turn("month", month);
    expect(picker.handleConfirm()?.birthTime).toBe("2023-05-31 10:00");
  });
});

describe("quick entry", () => {
  const typed = (...edits: string[]) => {
    const picker = open();
    for (const edit of edits) picker.editQuickInput(edit);
    return picker;
  };

  test.each([
    ["1989", "1989"],
    ["19890", "1989-0"],
    ["1989-", "1989"],
    ["1989-01-241", "1989-01-24 1"],
    ["1989年1月24日 8:05", "1989-01-24 08:05"],
    ["1989/1/24 14:30:00", "1989-01-24 14:30"],
    ["1989-01-24 1430", "1989-01-24 14:30"],
    ["他是1989年1月24日下午2:05出生的", "1989-01-24 14:05"],
    ["民國78年1月24日 晚上兩點", "1989-01-24"],
    ["民國78年1月24日下午兩點半", "1989-01-24 14:30"],
    ["１９８９０１", "1989-01"],
  ])("%s is shown as %s", (edit, shown) => {
    expect(typed(edit).quickInput).toBe(shown);
  });

  test.each(["1990年1月2日8:05", "1990/1/2 8:05", "1990.1.2 8:05"])("%s may be pasted over another time", (pasted) => {
    expect(typed("198901241430", pasted).quickInput).toBe("1990-01-02 08:05");
  });

  test("a thirteenth digit is refused", () => {
    expect(typed("198901241430", "1989-01-24 14:305").quickInput).toBe("1989-01-24 14:30");
  });

  test.each([
    ["198901241430", true],
    ["200002291200", true],
    ["150002291200", true],
    ["158210041200", true],
    ["158210151200", true],
    ["000101010000", true],
    ["209912312359", true],
    ["19890124143", false],
    ["190002291200", false],
    ["202302291200", false],
    ["158210101200", false],
    ["000001010000", false],
    ["210001010000", false],
    ["202413011200", false],
    ["202401012400", false],
    ["202401011260", false],
  ])("%s names a time: %s", (digits, exists) => {
    const picker = typed(digits);
    expect(picker.handleQuickInputSearch()).toBe(exists);
    expect(SnackbarUtil.message?.text).toBe(exists ? undefined : "请按示例输入正确的日期时间");
    expect(picker.handleConfirm()?.birthTime.replace(/\D/g, "")).toBe(exists ? digits : undefined);
  });

  test.each([
    ["20270305", "2027-03-05 08:05"],
    ["202703051430", "2027-03-05 08:05"],
    ["2027年3月5日下午2点", "2027-03-05 08:05"],
    ["2027030", undefined],
    ["20270230", undefined],
  ])("where a day is asked for, %s is %s", (edit, picked) => {
    const picker = open("2024-02-10 08:05", { showHourMinute: false });
    picker.editQuickInput(edit);
    expect(picker.handleConfirm()?.birthTime).toBe(picked);
  });

  test("what was typed last counts, also when it was not searched for", () => {
    const picker = typed("198901241430");
    expect(picker.handleConfirm()?.birthTime).toBe("1989-01-24 14:30");
    picker.editQuickInput("1990");
    expect(picker.handleConfirm()).toBeUndefined();
    picker.turn("minute", 0);
    expect(picker.handleConfirm()?.birthTime).toBe("1989-01-24 14:00");
  });
});

describe("four pillars", () => {
  const pick = (picker: TimePickerDialogState, ...choices: string[]) => {
    for (const choice of choices) {
      expect(picker.siZhu.options).toContain(choice);
      picker.siZhu.selectItem(choice);
    }
  };
  const times = ({ siZhu }: TimePickerDialogState) => siZhu.baziTimeList.map(({ solarTime }) => solarTime);

  test("box after box, then one of the times", () => {
    const picker = open("", { initialCalendarType: 2 });
    pick(picker, "戊");
    expect(picker.siZhu.options.join("")).toBe("子寅辰午申戌");
    pick(picker, "辰", "乙丑", "甲", "申", "辛未");
    expect(times(picker).slice(0, 2)).toEqual(["2049-01-09 14:00", "1989-01-24 14:00"]);
    expect(picker.handleConfirm()).toBeUndefined();
    expect(SnackbarUtil.message?.text).toBe("请选择出生时间");
    picker.selectBaziTime("1989-01-24 14:00");
    expect(picker.handleConfirm()).toEqual({
      calendarType: 0,
      birthTime: "1989-01-24 14:00",
      displayTime: "戊辰 乙丑 甲申 辛未",
      tianGan: "戊乙甲辛",
      diZhi: "辰丑申未",
    });

    // An earlier box takes those after it along.
    picker.siZhu.selectFocus(3);
    pick(picker, "甲寅");
    expect(picker.siZhu).toMatchObject({ characters: "戊辰甲寅", focusIndex: 4, selectedBaziTime: "" });
    expect(times(picker)).toEqual([]);
  });

  test.each([
    ["", 1, "请先选择年柱"],
    ["戊辰", 4, "请先选择月柱"],
    ["戊辰乙丑", 5, "请先选择日柱"],
    ["戊辰乙丑甲申", 7, "请先选择时柱"],
  ])("after %j, box %i asks for what comes first: %s", (characters, box, hint) => {
    const { siZhu } = open();
    siZhu.characters = characters;
    expect(siZhu.isBaziIndexClickable(box)).toBe(false);
    expect(siZhu.hint).toBe(hint);
  });

  const pillars = { initialCalendarType: 2, initialTianGan: "戊乙甲辛", initialDiZhi: "辰丑申未" };
  test.each([
    ["1989-01-24 14:00", pillars, "1989-01-24 14:00"],
    ["1989-01-24 14:30", pillars, "1989-01-24 14:30"],
    ["1989-01-24 13:00", pillars, "1989-01-24 13:00"],
    ["", pillars, "2049-01-09 14:00"],
    ["1989-01-24 15:00", pillars, undefined],
    ["1989-01-24 14:00", { ...pillars, initialDiZhi: "辰丑申" }, undefined],
    [
      "2024-02-04 23:30",
      { initialCalendarType: 2, initialTianGan: "甲丙己甲", initialDiZhi: "辰寅亥子" },
      "2024-02-04 23:30",
    ],
  ])("reopened at %j, %j: %s is chosen", (time, options, chosen) => {
    expect(open(time, options).handleConfirm()?.birthTime).toBe(chosen);
  });
});

describe("switching tabs", () => {
  test("a changed time travels on", () => {
    const picker = open();
    picker.turn("year", 1988);
    picker.selectTab(lunar);
    expect(picker.handleConfirm()?.birthTime).toBe("1989-五月-十二 12:30");
    picker.turn("month", 0);
    picker.selectTab(siZhu);
    expect(picker.siZhu.pillars).toEqual(["己巳", "丙寅", "戊申", "戊午"]);
    expect(picker.siZhu.selectedBaziTime).toBe("");
    expect(picker.siZhu.baziTimeInSight).toBe("1989-02-17 12:00");
    picker.selectBaziTime("1989-02-17 12:00");
    picker.selectTab(solar);
    expect(answers(picker)).toEqual(["1989-02-17 12:00", "1989-正月-十二 12:00", "1989-02-17 12:00"]);
  });

  test("a time that the other calendar does not show leaves it as it was, and the user is told", () => {
    const picker = open("2099-腊月-初一 08:00", { initialCalendarType: 1 });
    const before = picker.selectedSolarTime;
    picker.turn("day", 19);
    picker.selectTab(solar);
    expect(SnackbarUtil.message?.text).toBe("所选时间无法换算，请重新选择");
    expect(picker.selectedSolarTime).toBe(before);
  });

  test("looking at tabs alters none of them", () => {
    const tab = fc.constantFrom(solar, lunar, siZhu);
    const time = fc.record({ year: fc.integer({ min: 2, max: 2098 }), minute: fc.integer({ min: 0, max: 527039 }) });
    fc.assert(
      fc.property(time, tab, fc.boolean(), fc.array(tab), ({ year, minute }, first, isChanged, tabs) => {
        const picker = open("", { initialCalendarType: first });
        if (isChanged && first !== siZhu) {
          picker.turn("year", year);
          picker.turn("month", minute % 12);
          picker.turn("day", minute % 29);
          picker.turn("minute", minute % 60);
        }
        // Once every tab has been seen, all hold the same time.
        for (const seen of [solar, lunar, siZhu]) picker.selectTab(seen);
        const held = answers(picker);
        for (const next of tabs) picker.selectTab(next);
        expect(answers(picker)).toEqual(held);
      }),
    );
  });
});
