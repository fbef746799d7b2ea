/** The wheels of a date and time, from left to right. */
export const wheelNames = ["year", "month", "day", "hour", "minute"] as const;

export type WheelName = (typeof wheelNames)[number];

/** The place of the chosen row on each wheel, from 0. */
export type WheelPlaces = Readonly<Record<WheelName, number>>;

export type WheelRows = Readonly<Record<WheelName, readonly string[]>>;

/** The wheels of years run from 1 to this one. */
export const LAST_YEAR = 2099;
