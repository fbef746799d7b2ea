/** The wheels of a date and time, from left to right. */
export const wheelNames = ["year", "month", "day", "hour", "minute"] as const;

export type WheelName = (typeof wheelNames)[number];

/** The place of the chosen row on each wheel, from 0. */
export type WheelPlaces = Readonly<Record<WheelName, number>>;
