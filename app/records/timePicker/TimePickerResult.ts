/** The moment that was picked, in the texts that records and charts keep. */
export interface TimePickerResult {
  /** 0 for a solar time, which a choice by four pillars is too; 1 for a lunar one. */
  readonly calendarType: 0 | 1;
  /** 1989-01-24 14:30, or 2020-闰四月-初一 08:05. */
  readonly birthTime: string;
  /** What the user reads: 1989-01-24 14:30, 2020年闰四月初一 08:05, or 甲子 丙寅 戊辰 庚申. */
  readonly displayTime: string;
  /** The stems of year, month, day and hour, when the four pillars were picked. */
  readonly tianGan?: string;
  /** Their branches. */
  readonly diZhi?: string;
}
