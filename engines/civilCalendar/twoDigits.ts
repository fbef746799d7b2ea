/** 7 as 07, for clocks and dates. */
export const twoDigits = (value: number | string): string => String(value).padStart(2, "0");
