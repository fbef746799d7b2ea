/** Stands in place of a time or a place that the closed eye hides. */
export const MASK = "************";

export const maskedName = (name: string) => Array.from(name, () => "*").join(" ");
